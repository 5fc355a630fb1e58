/** Characters of Chinese, Japanese and Korean texts, as wide as two Latin letters. */
const WIDE_CHARACTERS =
  /[\u1100-\u115f\u2e80-\u4dbf\u4e00-\u9fff\ua960-\ua97f\uac00-\ud7af\uf900-\ufaff\ufe30-\ufe4f\uff00-\uff60\uffe0-\uffe6\u{20000}-\u{3fffd}]/gu;
const MAY_BE_WIDE = /[\u1100-\u115f\u2e80-\uffff]/;

/** The width of a text: 1 for each wide character, 0.5 for any other. */
export function getParagraphTextLength(text: string): number {
  // Most transcripts have only Latin letters, and this check is much faster than measuring them.
  if (!MAY_BE_WIDE.test(text)) return text.length / 2;
  return ([...text].length + (text.match(WIDE_CHARACTERS)?.length ?? 0)) / 2;
}
