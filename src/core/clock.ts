/** The clock that code gets which waits, so that a test can pass half an hour at once. */
export type Clock = {
  /** Milliseconds since the epoch. */
  now: () => number;
  /** Runs `task` once after `ms`. The returned function cancels it. */
  after: (ms: number, task: () => void) => () => void;
};

export const systemClock: Clock = {
  now: () => Date.now(),
  after: (ms, task) => {
    const timer = setTimeout(task, ms);
    return () => clearTimeout(timer);
  },
};
