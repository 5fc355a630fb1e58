/** The value of a link parameter: the first one, trimmed. Null if it is empty. */
export function readLinkParam(value: string | string[] | undefined): string | null {
  const first = Array.isArray(value) ? value[0] : value;
  return first?.trim() || null;
}
