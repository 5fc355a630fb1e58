/** From here on: Chinese, Japanese and Korean. */
const FIRST_WIDE_LETTER = '\u2e80';

const getLetterWidth = (letter: string) =>
  letter > FIRST_WIDE_LETTER ? 1 : /[A-Zmw]/.test(letter) ? 0.75 : /[fijlrt .]/.test(letter) ? 0.33 : 0.6;

/** About how wide a text is, as a multiple of its font size. */
export const getWidthInEms = (text: string): number =>
  Array.from(text).reduce((sum, letter) => sum + getLetterWidth(letter), 0);

/** Smaller letters would be hard to read: then only the longest label gets them. */
const SMALLEST_SCALE = 2 / 3;

/**
 * `sizeScale` for labels that stand side by side in equally wide places. Without it, a long label that `fits` has made
 * smaller would stand beside larger ones.
 */
export function getEvenScale(labels: readonly string[], room: number, fontSize: number): number {
  const longestWord = Math.max(...labels.flatMap((label) => label.split(' ')).map(getWidthInEms));
  return Math.min(1, Math.max(SMALLEST_SCALE, room / (longestWord * fontSize)));
}
