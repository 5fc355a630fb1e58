/**
 * The address from a feed or a reply, if it leads to a web page; else null. Addresses such as "intent:" or
 * "javascript:" must never be opened.
 */
export function readWebAddress(address: string | null | undefined): string | null {
  const trimmed = address?.trim() ?? '';
  return /^https?:\/\/[^/\s]/i.test(trimmed) ? trimmed : null;
}
