const MAY_BE_WIDE = /[\u1100-\u115f\u2e80-\uffff]/;

/** The width of a text: 1 for each wide character, 0.5 for any other. */
export function getParagraphTextLength(text: string): number {
  // Most transcripts have only Latin letters, and this check is much faster than measuring them.
  if (!MAY_BE_WIDE.test(text)) return text.length / 2;
  let halves = 0;
  // A loop, since the phone's engine takes three times as long for a pattern with the flag "u".
  for (let index = 0; index < text.length; index++) {
    const code = text.codePointAt(index)!;
    if (code > 0xffff) index++;
    halves += isWide(code) ? 2 : 1;
  }
  return halves / 2;
}

/** Characters of Chinese, Japanese and Korean texts, as wide as two Latin letters. */
const isWide = (code: number): boolean =>
  (code >= 0x4e00 && code <= 0x9fff) ||
  (code >= 0x2e80 && code <= 0x4dbf) ||
  (code >= 0xac00 && code <= 0xd7af) ||
  (code >= 0xff00 && code <= 0xff60) ||
  (code >= 0x1100 && code <= 0x115f) ||
  (code >= 0xa960 && code <= 0xa97f) ||
  (code >= 0xf900 && code <= 0xfaff) ||
  (code >= 0xfe30 && code <= 0xfe4f) ||
  (code >= 0xffe0 && code <= 0xffe6) ||
  (code >= 0x20000 && code <= 0x3fffd);
