/** The text that the service reads as null in a query. */
export const NULL_QUERY_VALUE = '_NULL_';

/** The query string as the service reads it: lists and objects as JSON, without absent values. */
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
