// Reads AI results of the service field by field. A value of the wrong type counts as missing.

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function readStringProperty(value: unknown, key: string): string | null {
  const property = isRecord(value) ? value[key] : null;
  return typeof property === 'string' ? property : null;
}

/** The elements that `read` accepts. Empty if the value is no list. */
export function readList<Element>(value: unknown, read: (element: unknown) => Element | null): Element[] {
  return Array.isArray(value) ? value.map(read).filter((element) => element !== null) : [];
}

/** Reads JSON text; null when it is none. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
