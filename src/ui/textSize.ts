import { createContext, useContext } from 'react';
import { Platform, type TextStyle } from 'react-native';
import { enlargeOnAndroid, findSizeOnAndroid } from '@/platform/androidTextSizes';
import { useAppTheme } from './ThemeProvider';

/** How far the phone's text size may enlarge a text that has less room than its variant expects. */
export const growth = {
  /** In a place of fixed size: digits, marks, labels below icons. */
  little: 1.2,
  /** Beside something else, on its line or in its card. */
  half: 1.5,
};

/** No text inside this context grows further. For places where all controls must fit into one window. */
export const FontScaleLimitContext = createContext(Infinity);

/** By how much the phone's text size enlarges texts here. Whatever holds them grows by the same factor. */
export function useTextScale(largest = Infinity): number {
  const limit = useContext(FontScaleLimitContext);
  return Math.min(useAppTheme().fontScale, limit, largest);
}

const FIRST_WITH_TABLE = 34;
const hasTable = () => Platform.OS === 'android' && Number(Platform.Version) >= FIRST_WITH_TABLE;

type Letters = { fontSize: number; fontScale: number; largestScale: number };

/** The factor by which the phone's text size enlarges letters of this size. */
export const getTextGrowth = ({ fontSize, fontScale, largestScale }: Letters): number =>
  Math.min(hasTable() ? enlargeOnAndroid(fontSize, fontScale) / fontSize : fontScale, largestScale);

/**
 * Lines that grow like their letters. Android enlarges a line height like a letter of that size: less than the letters
 * in it, and without their limit. So lines would stand too close together, or too far apart.
 */
export function growLineHeight(lineHeight: number, letters: Letters): TextStyle | null {
  const { fontScale } = letters;
  if (Platform.OS === 'web' || fontScale === 1) return null;
  const drawn = lineHeight * getTextGrowth(letters);
  return { lineHeight: hasTable() ? findSizeOnAndroid(drawn, fontScale) : drawn / fontScale };
}
