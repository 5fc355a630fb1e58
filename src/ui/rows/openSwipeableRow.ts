/** In the whole app at most one row stands open. */
type OpenRow = { id: object; close: () => void };
let openRow: OpenRow | null = null;

/** Lists call this when a scroll begins. */
export function closeOpenSwipeableRow() {
  const row = openRow;
  openRow = null;
  row?.close();
}

/** A row that moves closes any other. */
export function closeOtherSwipeableRow(id: object) {
  if (openRow && openRow.id !== id) closeOpenSwipeableRow();
}

export function setOpenSwipeableRow(row: OpenRow) {
  closeOtherSwipeableRow(row.id);
  openRow = row;
}

export function forgetSwipeableRow(id: object) {
  if (openRow?.id === id) openRow = null;
}
