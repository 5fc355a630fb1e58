import type { Clock } from './clock';

type Timer = { at: number; task: () => void };

/** A clock for tests. It stands still until a test moves it. */
export function createFakeClock(start = 1_700_000_000_000) {
  let time = start;
  const timers = new Set<Timer>();

  const getNextDue = (until: number) =>
    [...timers].filter(({ at }) => at <= until).sort((one, other) => one.at - other.at)[0];

  return {
    now: () => time,
    after(ms, task) {
      const timer = { at: time + ms, task };
      timers.add(timer);
      return () => {
        timers.delete(timer);
      };
    },
    /** Moves the clock by `ms`. The work that a timer starts ends before the next timer runs. */
    async advance(ms: number): Promise<void> {
      const until = time + ms;
      await settlePromises();
      for (let timer = getNextDue(until); timer; timer = getNextDue(until)) {
        timers.delete(timer);
        time = timer.at;
        timer.task();
        await settlePromises();
      }
      time = until;
    },
    /** Somebody sets the phone's clock back. The tasks that wait don't notice. */
    setBack(ms: number): void {
      time -= ms;
      for (const timer of timers) timer.at -= ms;
    },
    /** The number of tasks that still wait. At the end of a test it should be 0. */
    countTimers: () => timers.size,
  } satisfies Clock & Record<string, unknown>;
}

const settlePromises = () => new Promise((resolve) => setImmediate(resolve));
