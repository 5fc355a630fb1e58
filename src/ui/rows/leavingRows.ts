import { useState, useSyncExternalStore } from 'react';

let leavingCount = 0;
const subscribers = new Set<() => void>();

function subscribe(notify: () => void) {
  subscribers.add(notify);
  return () => {
    subscribers.delete(notify);
  };
}

/** Called as a row begins to slide out, which takes this long. */
export function keepRows(ms: number) {
  leavingCount += 1;
  setTimeout(() => {
    leavingCount -= 1;
    subscribers.forEach((notify) => notify());
  }, ms);
}

/**
 * The rows that a list draws. While one of them slides out, they stay: the service often answers sooner, and without the
 * row the others would jump.
 */
export function useKeptRows<Rows>(rows: Rows): Rows {
  const [shown, setShown] = useState(rows);
  const isKept = useSyncExternalStore(subscribe, () => leavingCount > 0 && shown !== rows);
  if (isKept) return shown;
  if (shown !== rows) setShown(rows);
  return rows;
}
