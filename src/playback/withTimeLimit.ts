import type { Clock } from '@/core/clock';

/** Gives a task `ms` to end. After that it is aborted, and counts as failed whether it heeds that or not. */
export async function withTimeLimit<Result>(
  clock: Clock,
  ms: number,
  task: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const abort = new AbortController();
  let cancel = () => {};
  const limit = new Promise<never>((_, reject) => {
    cancel = clock.after(ms, () => {
      abort.abort();
      reject(new Error(`No end after ${ms} ms`));
    });
  });
  try {
    return await Promise.race([task(abort.signal), limit]);
  } finally {
    cancel();
  }
}
