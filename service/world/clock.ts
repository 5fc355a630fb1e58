/** The time of one world. It can run faster or jump ahead, and runs planned steps when they are due. */
interface Clock {
  now(): number;
  /** Plans a step. It runs when it is due, at the next request. */
  after(ms: number, step: () => void): void;
  /** Runs every step that is due. For each of them, the clock shows the time it was planned for. */
  settle(): void;
  advance(ms: number): void;
  /** Plans a step that runs when somebody advances the clock. */
  whenAdvanced(step: () => void): void;
}

export function createClock(speed = 1, realTime: () => number = Date.now): Clock {
  const start = realTime();
  let jumped = 0;
  let atStep: number | null = null;
  let held: (() => void)[] = [];
  let planned: { time: number; step: () => void }[] = [];

  const now = () => atStep ?? Math.round(start + (realTime() - start) * speed + jumped);
  const settle = () => {
    const until = now();
    for (;;) {
      const next = planned.reduce<(typeof planned)[number] | null>(
        (first, plan) => (plan.time <= until && (!first || plan.time < first.time) ? plan : first),
        null,
      );
      if (!next) return;
      planned = planned.filter((plan) => plan !== next);
      atStep = next.time;
      try {
        next.step();
      } finally {
        atStep = null;
      }
    }
  };
  return {
    now,
    settle,
    after: (ms, step) => void planned.push({ time: now() + ms, step }),
    whenAdvanced: (step) => void held.push(step),
    advance: (ms) => {
      const released = held;
      held = [];
      for (const step of released) step();
      jumped += ms;
      settle();
    },
  };
}
