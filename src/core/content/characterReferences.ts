/**
 * Decodes HTML's character references in one pass, so that "&amp;lt;" becomes "&lt;" and not "<". References to unknown
 * names, and to numbers below `lowest` or without a character, stay as written.
 */
export function decodeReferences(text: string, names: ReadonlyMap<string, string>, lowest = 0): string {
  return text.replace(
    /&(?:#x([\da-f]+)|#(\d+)|([a-z]+));/gi,
    (written, hex?: string, decimal?: string, name?: string) => {
      if (name) return names.get(name) ?? names.get(name.toLowerCase()) ?? written;
      const code = hex ? parseInt(hex, 16) : Number(decimal);
      return code >= lowest && code <= 0x10ffff ? String.fromCodePoint(code) : written;
    },
  );
}
