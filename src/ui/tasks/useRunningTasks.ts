import { useCallback, useRef, useState } from 'react';

/**
 * The running tasks by key. `run` ignores a key that still runs, so a second press before the next render sends
 * nothing twice.
 */
export function useRunningTasks<Key extends string | number>() {
  const [running, setRunning] = useState<readonly Key[]>([]);
  const latest = useRef(running);

  const run = useCallback(async <Result>(key: Key, task: () => Promise<Result>): Promise<Result | undefined> => {
    const show = (keys: readonly Key[]) => setRunning((latest.current = keys));
    if (latest.current.includes(key)) return undefined;
    show([...latest.current, key]);
    try {
      return await task();
    } finally {
      show(latest.current.filter((other) => other !== key));
    }
  }, []);
  return { running, run };
}
