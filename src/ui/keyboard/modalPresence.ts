import { useEffect, useSyncExternalStore } from 'react';

let openModals = 0;
const subscribers = new Set<() => void>();

function changeBy(amount: 1 | -1) {
  openModals += amount;
  subscribers.forEach((notify) => notify());
}

function subscribe(notify: () => void) {
  subscribers.add(notify);
  return () => {
    subscribers.delete(notify);
  };
}

/** Counts a sheet or dialog as open while `visible`. */
export function useRegisterModalPresence(visible: boolean) {
  useEffect(() => {
    if (!visible) return;
    changeBy(1);
    return () => changeBy(-1);
  }, [visible]);
}

export function useAnyModalPresented(): boolean {
  return useSyncExternalStore(subscribe, () => openModals > 0);
}
