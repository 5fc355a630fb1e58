/** Long work as a generator that yields wherever it may rest. */
export type SlicedWork<Result> = Generator<void, Result>;

/** A third of a frame: the rest belongs to touches, drawing and the player. */
const SLICE_MS = 5;

/**
 * Runs the work without holding the one script thread: after each slice everything else that waits gets its turn.
 * An aborted signal drops the rest and rejects.
 */
export async function runInSlices<Result>(work: SlicedWork<Result>, signal?: AbortSignal): Promise<Result> {
  for (;;) {
    const end = performance.now() + SLICE_MS;
    do {
      if (signal?.aborted) throw signal.reason ?? new Error('Cancelled');
      const step = work.next();
      if (step.done) return step.value;
    } while (performance.now() < end);
    await nextTurn();
  }
}

/** The same work in one go, for short inputs and for those who can't wait. */
export function runAtOnce<Result>(work: SlicedWork<Result>): Result {
  for (;;) {
    const step = work.next();
    if (step.done) return step.value;
  }
}

/**
 * Behind everything that waits already. Timers would cost a frame each on Android, and stop in the background; its
 * idle callbacks come as soon as nothing else is queued. In a busy browser those are late, but messages are not.
 */
function nextTurn(): Promise<void> {
  return new Promise((resolve) => {
    if (typeof MessageChannel === 'undefined') {
      requestIdleCallback(() => resolve());
      return;
    }
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}
