export type MeasuredLine = { text: string; width: number };

/** Scripts that write words with spaces between them; Chinese and Japanese may break anywhere. */
const WORD_CHARACTER = /[\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}0-9'’-]/u;
const isWordCharacter = (character = '') => WORD_CHARACTER.test(character);

/**
 * What to show of a text so that something else fits behind it on the last of `lineCount` lines. Where to cut is
 * reckoned from the line's width as if all characters were equally wide, with one to spare, and never inside a word.
 */
export function truncateToFit(lines: readonly MeasuredLine[], lineCount: number, availableWidth: number): string {
  const before = lines
    .slice(0, lineCount - 1)
    .map(({ text }) => text)
    .join('');
  const last = lines[lineCount - 1];
  if (!last) return before.trimEnd();
  const characters = Array.from(last.text.trimEnd());
  const kept = last.width <= availableWidth ? characters.length : findCut(characters, last.width, availableWidth);
  // An ellipsis follows: after a full stop it would be four dots.
  return (before + characters.slice(0, kept).join('')).replace(/[\s.]+$/, '');
}

function findCut(characters: string[], width: number, availableWidth: number): number {
  const share = width === 0 ? 1 : Math.max(0, availableWidth) / width;
  const cut = Math.max(0, Math.floor(characters.length * share) - 1);
  if (!isWordCharacter(characters[cut - 1]) || !isWordCharacter(characters[cut])) return cut;
  let space = cut - 1;
  while (space > 0 && !/\s/.test(characters[space]!)) space--;
  return space > 0 ? space : cut;
}
