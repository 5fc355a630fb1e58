/** How the service reads null in a query, where every value is a text. */
export const NULL_QUERY_VALUE = '_NULL_';

/** The query string in the service's own way: lists and objects as JSON, absent values left out. */
export function legacyQuerySerializer(query: Record<string, unknown>): string {
  const fields = new URLSearchParams();
  for (const [name, value] of Object.entries(query)) {
    if (value !== undefined) fields.append(name, toQueryText(value));
  }
  return fields.toString();
}

function toQueryText(value: unknown): string {
  if (value === null) return NULL_QUERY_VALUE;
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}
