/** A requested translation: it waits one second and takes eight more. */
export interface TranslationRun {
  /**
   * Null while the clock stands still for this run; then only elapsed counts.
   */
  startedAt: number | null;
  elapsed: number;
  fails?: boolean;
}

const WAITING = 1000;
const WORKING = 8000;
export const finishedTranslation: TranslationRun = { startedAt: null, elapsed: WAITING + WORKING };

/**
 * A failing run reports its failure at once, whatever the time. Otherwise, 5000 ms after the
 * start, 4000 of the 8000 working ms are over, so progress is 50.
 */
export function getTranslationState({ startedAt, elapsed, fails }: TranslationRun, now: number) {
  const time = elapsed + (startedAt === null ? 0 : now - startedAt);
  if (fails) return { status: 'failed' };
  if (time < WAITING) return { status: 'waiting', progress: 0 };
  if (time < WAITING + WORKING) {
    return { status: 'translating', progress: Math.floor(((time - WAITING) / WORKING) * 100) };
  }
  return { status: 'done', version: 'v1' };
}
