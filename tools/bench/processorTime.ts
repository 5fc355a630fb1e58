import type { Page } from '@playwright/test';

type TraceEvent = { name: string; pid: number; tid: number; ts: number; tdur?: number };

const QUIET_MS = 600;

/** A phone's processor takes about this many times as long. */
export const PHONE_SLOWDOWN = 4;

/** Text, because the compiler would add helpers to a function that the page doesn't have. */
const noteOpening = (sign: string) => `
  globalThis.opened = new Promise((resolve) => {
    let timer;
    new MutationObserver(() => {
      if (!document.querySelector('${sign}')) return;
      if (!timer) requestAnimationFrame(() => performance.mark('shown'));
      clearTimeout(timer);
      timer = setTimeout(resolve, ${QUIET_MS});
    }).observe(document, { childList: true, subtree: true });
  });
  null; // the result of this script, which would be awaited
`;

/**
 * Runs `open`, and waits until the page shows `sign` and stops changing. Measures the tasks of the page's script in
 * processor time, in milliseconds: what else the machine does isn't counted.
 */
export async function measureOpening(page: Page, sign: string, open: () => Promise<unknown>) {
  const browser = page.context().browser()!;
  const script = noteOpening(sign);
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline', 'blink.user_timing'] });
  await page.addInitScript(script);
  await page.evaluate(script);
  await open();
  await page.evaluate('opened');
  const { traceEvents } = JSON.parse(String(await browser.stopTracing())) as { traceEvents: TraceEvent[] };

  const shown = traceEvents.find(({ name }) => name === 'shown')!;
  const tasks = traceEvents.filter(
    ({ name, pid, tid }) => name === 'RunTask' && pid === shown.pid && tid === shown.tid,
  );
  const timeOf = (some: TraceEvent[]) => some.map(({ tdur = 0 }) => tdur / 1000);
  const sum = (times: number[]) => times.reduce((total, time) => total + time, 0);
  return {
    untilShown: sum(timeOf(tasks.filter(({ ts }) => ts < shown.ts))),
    longestTask: Math.max(...timeOf(tasks)),
    work: sum(timeOf(tasks)),
  };
}

export type Opening = Awaited<ReturnType<typeof measureOpening>>;

/** The lowest figure of each kind: a cold cache of the processor only adds time. */
export const lowestOf = (openings: Opening[]): Opening => ({
  untilShown: Math.min(...openings.map((opening) => opening.untilShown)),
  longestTask: Math.min(...openings.map((opening) => opening.longestTask)),
  work: Math.min(...openings.map((opening) => opening.work)),
});
