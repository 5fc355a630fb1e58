/**
 * An address that came from a feed or a reply, if it leads to a web page. Anything else ("intent:", "javascript:",
 * another app's scheme) is nothing that a listener asked for.
 */
export function readWebAddress(address: string | null | undefined): string | null {
  const trimmed = address?.trim() ?? '';
  return /^https?:\/\/[^/\s]/i.test(trimmed) ? trimmed : null;
}
