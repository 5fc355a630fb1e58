import { Platform, type TextStyle } from 'react-native';
import { enlargeOnAndroid, findSizeOnAndroid } from '@/platform/androidTextSizes';

const FIRST_WITH_TABLE = 34;
const hasTable = () => Platform.OS === 'android' && Number(Platform.Version) >= FIRST_WITH_TABLE;

type Letters = { fontSize: number; fontScale: number; largestScale: number };

/** The factor by which the phone's font size enlarges letters of this size. */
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
