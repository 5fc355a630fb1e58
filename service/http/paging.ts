/** Pages count from 0. */
export const pageOf = <Row>(rows: Row[], { page, pageSize }: { page: number; pageSize: number }) =>
  rows.slice(page * pageSize, (page + 1) * pageSize);

/** Whether one of the texts contains the typed text. An empty text matches everything. */
export function holdsText(typed: string | null, ...texts: (string | null | undefined)[]): boolean {
  const wanted = typed?.trim().toLowerCase() ?? '';
  return wanted === '' || texts.some((text) => text?.toLowerCase().includes(wanted));
}
