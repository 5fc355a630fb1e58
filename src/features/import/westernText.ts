/** Whether an XML file is in the encoding that older programs for western languages write. */
export const isWesternXml = (text: string): boolean =>
  /^<\?xml\s[^>]*encoding\s*=\s*["'](iso-8859-1|windows-1252|latin1)["']/i.test(text);

/** Windows has put these characters between 0x80 and 0x9F. All others have the number of their byte. */
const windowsCharacters = '€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8DŽ\x8F\x90‘’“”•–—˜™š›œ\x9DžŸ';

/** The phone's `TextDecoder` knows only UTF-8. */
export function decodeWesternText(bytes: Uint8Array): string {
  const pieces: string[] = [];
  // A call takes only so many arguments.
  for (let start = 0; start < bytes.length; start += 4096) {
    pieces.push(String.fromCharCode(...bytes.subarray(start, start + 4096)));
  }
  return pieces.join('').replace(/[\x80-\x9F]/g, (character) => windowsCharacters[character.charCodeAt(0) - 0x80]!);
}
