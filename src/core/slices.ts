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

/** Android's timers wait for the next drawn frame and stop in the background; idle callbacks do neither. */
function nextTurn(): Promise<void> {
  return new Promise((resolve) => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(() => resolve(), { timeout: 16 });
    else setTimeout(resolve, 0);
  });
}
