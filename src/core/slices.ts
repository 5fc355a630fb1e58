/** Long work as a generator. It yields where it may be interrupted. */
export type SlicedWork<Result> = Generator<void, Result>;

/** A third of a frame. The rest is for touches, drawing and the player. */
const SLICE_MS = 5;

/**
 * Runs the work in slices. Between them, everything else that waits can run. If the signal aborts, the rest is skipped
 * and the promise rejects.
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

/** Runs the whole work at once, for short inputs and for callers that need the result now. */
export function runAtOnce<Result>(work: SlicedWork<Result>): Result {
  for (;;) {
    const step = work.next();
    if (step.done) return step.value;
  }
}

/**
 * Waits until everything else that is queued has run. On Android a timer would cost a frame each time and stop in the
 * background, but idle callbacks come as soon as the queue is empty. In a busy browser idle callbacks are late, but
 * messages are not.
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
