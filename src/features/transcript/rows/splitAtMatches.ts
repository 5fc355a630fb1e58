type TextPart = { text: string; isMatch: boolean };

/** Splits the text into matches of the query and the parts between. Upper and lower case match. */
export function splitAtMatches(text: string, query: string): TextPart[] {
  const needle = query.trim().toLocaleLowerCase();
  if (!needle) return [{ text, isMatch: false }];
  const { lower, toIndex } = lowerCase(text);
  const parts: TextPart[] = [];
  let end = 0;
  for (let at = lower.indexOf(needle); at >= 0; at = lower.indexOf(needle, at + needle.length)) {
    const start = toIndex(at);
    if (start > end) parts.push({ text: text.slice(end, start), isMatch: false });
    end = toIndex(at + needle.length);
    parts.push({ text: text.slice(start, end), isMatch: true });
  }
  if (end < text.length) parts.push({ text: text.slice(end), isMatch: false });
  return parts;
}

/** Lower case may be longer ("İ" becomes two characters). `toIndex` converts a position back to the original text. */
function lowerCase(text: string): { lower: string; toIndex: (place: number) => number } {
  const lower = text.toLocaleLowerCase();
  if (lower.length === text.length) return { lower, toIndex: (place) => place };
  const indexes: number[] = [];
  let index = 0;
  for (const letter of text) {
    for (let step = 0; step < letter.toLocaleLowerCase().length; step++) indexes.push(index);
    index += letter.length;
  }
  return { lower, toIndex: (place) => indexes[place] ?? text.length };
}
