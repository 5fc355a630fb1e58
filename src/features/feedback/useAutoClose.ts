import { useCallback, useEffect, useEffectEvent, useState } from 'react';

/** Time to read the form's thanks. */
const AUTO_CLOSE_MS = 5000;

/** Closes a form some seconds after the returned function was called, unless `isEnabled` becomes false before. */
export function useAutoClose(isEnabled: boolean, close: () => void) {
  const [isSent, setSent] = useState(false);
  const closeNow = useEffectEvent(close);
  useEffect(() => {
    if (!isSent || !isEnabled) return;
    const timer = setTimeout(() => closeNow(), AUTO_CLOSE_MS);
    return () => clearTimeout(timer);
  }, [isEnabled, isSent]);
  return useCallback(() => setSent(true), []);
}
