import { Platform } from 'react-native';
import { enlargeOnAndroid } from '@/platform/androidTextSizes';
import { getTextGrowth, growLineHeight } from './textSize';

beforeEach(() => {
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(35);
});

test.each([
  { text: 'reading text', fontSize: 16, lineHeight: 24, fontScale: 1.3, largestScale: 3 },
  { text: 'a large title', fontSize: 28, lineHeight: 34, fontScale: 2, largestScale: 1.8 },
  { text: 'a title with a limit', fontSize: 20, lineHeight: 26, fontScale: 2, largestScale: 1.5 },
  { text: 'a text that never grows', fontSize: 13, lineHeight: 18, fontScale: 1.5, largestScale: 1 },
])('on Android 14, lines keep their distance for $text', ({ lineHeight, ...letters }) => {
  const drawnLetters = letters.fontSize * getTextGrowth(letters);
  const drawnLine = enlargeOnAndroid(growLineHeight(lineHeight, letters)!.lineHeight as number, letters.fontScale);
  expect(drawnLine / drawnLetters).toBeCloseTo(lineHeight / letters.fontSize);
  expect(drawnLetters).toBeLessThanOrEqual(letters.fontSize * letters.largestScale);
});
