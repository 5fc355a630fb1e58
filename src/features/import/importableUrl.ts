/** Whether a text is an address that the service may bring something in from. What lies there is for it to find out. */
export function isImportableUrl(text: string): boolean {
  try {
    return ['http:', 'https:'].includes(new URL(text.trim()).protocol);
  } catch {
    return false;
  }
}
