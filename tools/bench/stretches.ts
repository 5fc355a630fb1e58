/** Runs the work. Measures its time, and the longest stretch in which no other script could run. */
export async function measureStretches(work: () => Promise<unknown>): Promise<{ total: number; longest: number }> {
  const start = performance.now();
  let longest = 0;
  let previous = start;
  let isRunning = true;
  const beat = () => {
    const now = performance.now();
    longest = Math.max(longest, now - previous);
    previous = now;
    if (isRunning) setImmediate(beat);
  };
  setImmediate(beat);
  await work();
  isRunning = false;
  beat();
  return { total: performance.now() - start, longest };
}

export function formatMilliseconds(value: number): string {
  return `${value.toFixed(value < 10 ? 1 : 0)} ms`;
}
