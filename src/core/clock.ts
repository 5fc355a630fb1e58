/** Time as handed to rules that wait, so that tests play half an hour in a moment. */
export type Clock = {
  /** Milliseconds since the epoch. */
  now: () => number;
  /** Runs `task` once after `ms`; the returned function calls it off. */
  after: (ms: number, task: () => void) => () => void;
};

export const systemClock: Clock = {
  now: () => Date.now(),
  after: (ms, task) => {
    const timer = setTimeout(task, ms);
    return () => clearTimeout(timer);
  },
};
