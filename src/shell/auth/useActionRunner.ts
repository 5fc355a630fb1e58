import { useCallback, useRef, useState } from 'react';

/** Runs one action at a time: a second press finds the first still running, also before anything is drawn anew. */
export function useActionRunner<Key extends string>(onFailure: (error: unknown) => void) {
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
        onFailure(error);
      } finally {
        isRunning.current = false;
        setBusyKey(null);
      }
    },
    [onFailure],
  );

  return { busyKey, run };
}
