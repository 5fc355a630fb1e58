/** The text as a web address, where a page or a feed may lie. Null for any other text. */
export function parseWebUrl(text: string): URL | null {
  try {
    const url = new URL(text.trim());
    return url.protocol === 'https:' || url.protocol === 'http:' ? url : null;
  } catch {
    return null;
  }
}

/** Whether a text is an address that the service may bring something in from. What lies there is for it to find out. */
export const isImportableUrl = (text: string): boolean => parseWebUrl(text) !== null;
