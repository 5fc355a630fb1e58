/** The clock that code gets which waits, so that a test can pass half an hour at once. */
export type Clock = {
  /** Milliseconds since the epoch. */
  now: () => number;
  /** Runs `task` once after `ms`. The returned function cancels it. */
  after: (ms: number, task: () => void) => () => void;
};

/**
 * Whether `ms` have passed since `start`. People set their phone's clock back, too: `start` then lies ahead, and if it is
 * as far away as that, the time counts as over. `now - start` would make the app wait until the clock has caught up.
 */
export const hasElapsed = (ms: number, start: number, now = Date.now()): boolean => Math.abs(now - start) >= ms;

export const systemClock: Clock = {
  now: () => Date.now(),
  after: (ms, task) => {
    const timer = setTimeout(task, ms);
    return () => clearTimeout(timer);
  },
};
