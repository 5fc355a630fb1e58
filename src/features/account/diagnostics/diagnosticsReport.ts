export type DiagnosticsRow = { label: string; value: string };

/** Plain text for a message to the support. */
export const buildDiagnosticsReport = (title: string, rows: readonly DiagnosticsRow[]): string =>
  [title, ...rows.map(({ label, value }) => `${label}: ${value}`)].join('\n');

export function getApiHost(address: string): string {
  try {
    return new URL(address).host;
  } catch {
    return 'invalid';
  }
}
