import { useSyncExternalStore } from 'react';

/** At most one row in the whole app is open. It closes when its page is left, and when a sheet opens or closes. */
type OpenRow = { id: object; close: () => void };
let openRow: OpenRow | null = null;
const subscribers = new Set<() => void>();

function setOpenRow(row: OpenRow | null) {
  openRow = row;
  subscribers.forEach((notify) => notify());
}

function subscribe(notify: () => void) {
  subscribers.add(notify);
  return () => {
    subscribers.delete(notify);
  };
}

/** While a row is open, a tap on any row beside it only closes it. */
export const useIsAnyRowOpen = () => useSyncExternalStore(subscribe, () => openRow !== null);

/** Lists call this when a scroll begins. Pages and sheets do it by themselves. */
export function closeOpenSwipeableRow() {
  const row = openRow;
  setOpenRow(null);
  row?.close();
}

/** A row that moves closes any other. */
export function closeOtherSwipeableRow(id: object) {
  if (openRow && openRow.id !== id) closeOpenSwipeableRow();
}

export function setOpenSwipeableRow(row: OpenRow) {
  closeOtherSwipeableRow(row.id);
  setOpenRow(row);
}

export function forgetSwipeableRow(id: object) {
  if (openRow?.id === id) setOpenRow(null);
}
