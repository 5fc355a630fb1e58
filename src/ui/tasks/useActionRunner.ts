import { useCallback, useRef, useState } from 'react';
import { ScopeEndedError } from '@/core/scope';

/** Runs one action at a time. A second press is ignored, even if the button was not drawn as disabled yet. */
export function useActionRunner<Key extends string>(onFailure: (error: unknown, key: Key) => void) {
  const [busyKey, setBusyKey] = useState<Key | null>(null);
  const isRunning = useRef(false);

  const run = useCallback(
    async (key: Key, action: () => Promise<unknown>): Promise<void> => {
      if (isRunning.current) return;
      isRunning.current = true;
      setBusyKey(key);
      try {
        await action();
      } catch (error) {
        if (!(error instanceof ScopeEndedError)) onFailure(error, key);
      } finally {
        isRunning.current = false;
        setBusyKey(null);
      }
    },
    [onFailure],
  );

  return { busyKey, run };
}
