const CHARACTERS =
  /[\u{1F1E6}-\u{1F1FF}]{2}|.(?:[\u0300-\u036F\u3099\u309A\uFE0F\u20E3]|[\u{1F3FB}-\u{1F3FF}]|\u200D.)*/gsu;

/** What a reader takes for one character: a letter with its accents, a flag, an emoji of several parts. */
export const splitCharacters = (text: string): readonly string[] => text.match(CHARACTERS) ?? [];

/** The text as it is, or its beginning and "…". Only whole characters count towards `maxLength`. */
export function shortenText(text: string, maxLength: number): string {
  if (text.length <= maxLength) return text;
  let shortened = '';
  for (const character of splitCharacters(text)) {
    if (shortened.length + character.length > maxLength) break;
    shortened += character;
  }
  return `${shortened}…`;
}
