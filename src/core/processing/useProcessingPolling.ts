import { useEffect } from 'react';

const FIRST_POLL_DELAY_MS = 1000;

/** Polls once soon after it is enabled, then at every interval from the same start. A failed poll waits for the next. */
export function useProcessingPolling(enabled: boolean, intervalMs: number, poll: () => Promise<void>): void {
  useEffect(() => {
    if (!enabled) return;
    const run = () => void poll().catch(() => {});
    const first = setTimeout(run, FIRST_POLL_DELAY_MS);
    const next = setInterval(run, intervalMs);
    return () => {
      clearTimeout(first);
      clearInterval(next);
    };
  }, [enabled, intervalMs, poll]);
}
