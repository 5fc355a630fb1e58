/** The text as a web address, where a page or a feed may lie. Null for any other text. */
export function parseWebUrl(text: string): URL | null {
  try {
    const url = new URL(text.trim());
    return url.protocol === 'https:' || url.protocol === 'http:' ? url : null;
  } catch {
    return null;
  }
}

/** Whether a text can be the address of something to import. Only the service knows whether it is. */
export const isImportableUrl = (text: string): boolean => parseWebUrl(text) !== null;
