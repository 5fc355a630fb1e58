import { splitCharacters } from '@/core/content/characters';

const LONGEST_NAME = 96;
/** Android allows 255 bytes for a file name with its extension. One Japanese letter takes three. */
const MOST_BYTES = 240;

const FORBIDDEN = /[\\/:*?"<>|\u0000-\u001F]/g;
const SPACES = /[ \u00A0\u1680\u2000-\u200A\u2028\u2029\u202F\u205F\u3000\uFEFF]+/g;
/** A file name, still without its extension, that every app can take. */
export function sanitizeExportFilename(title: string, fallback: string): string {
  const name = title.normalize('NFKC').replace(FORBIDDEN, '-').replace(SPACES, ' ').trim();
  return shorten(name).replace(/[. ]+$/, '') || fallback;
}

function shorten(name: string): string {
  let kept = '';
  let bytes = 0;
  for (const character of splitCharacters(name)) {
    bytes += countUtf8Bytes(character);
    if (kept.length + character.length > LONGEST_NAME || bytes > MOST_BYTES) break;
    kept += character;
  }
  return kept;
}

function countUtf8Bytes(text: string): number {
  let bytes = 0;
  for (const character of text) {
    const code = character.codePointAt(0)!;
    bytes += code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
  }
  return bytes;
}
