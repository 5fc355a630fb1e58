/** Some fields of the service hold a list as JSON text. A malformed one counts as empty. */
function parseList(text: string | null | undefined): unknown[] {
  try {
    const value: unknown = JSON.parse(text ?? '');
    return Array.isArray(value) ? value : [];
  } catch {
    return [];
  }
}

/** The texts of the list, without blank ones. */
export function parseSerializedStringList(text: string | null | undefined): string[] {
  return parseList(text).filter((entry) => typeof entry === 'string' && entry.trim() !== '') as string[];
}

export function countSerializedList(text: string | null | undefined): number {
  return parseList(text).length;
}
