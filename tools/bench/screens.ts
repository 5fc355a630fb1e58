import type { Browser } from '@playwright/test';
import { launchBrowser } from '../../e2e/browser';
import { signInBeforeStart } from '../../e2e/signIn';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { formatMilliseconds } from './stretches';

/** One line a screen: its address, and the account that opens it from Home. Home itself opens from another tab. */
const screens: [address: string, account: string][] = [
  ['/home', 'mira'],
  ['/library', 'mira'],
  ['/ask', 'mira'],
  ['/ask/ans-tides', 'mira'],
  ['/episodes/1101', 'mira'],
  ['/podcasts/11', 'mira'],
  ['/clips/301', 'mira'],
  ['/search?q=tide', 'mira'],
  ['/trending', 'mira'],
  ['/exports', 'mira'],
  ['/import', 'mira'],
  ['/connections', 'mira'],
  ['/settings', 'mira'],
  ['/you', 'mira'],
  ['/settings/developer', 'mira'],
];
const SLOWDOWN = 4;
const RUNS = 3;
const QUIET_MS = 600;

/** Opens each screen from Home like a link does, on a slowed processor. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.web);
  const { origin, close } = await startService({ port: 0, webRoot: builds.web.folder });
  const browser = await launchBrowser();
  const figures = [];
  for (const [address, account] of screens) {
    const runs: Awaited<ReturnType<typeof measureOpening>>[] = [];
    for (let run = 0; run < RUNS; run++) runs.push(await measureOpening(browser, origin, address, account));
    // Use the lowest figures: other work on the machine only adds time.
    const [firstFrame, longestTask, work] = (['firstFrame', 'longestTask', 'work'] as const).map((figure) =>
      formatMilliseconds(Math.min(...runs.map((run) => run[figure]))),
    );
    figures.push({
      name: `${address} (250 ms, no task over 50 ms)`,
      value: `${firstFrame}, longest task ${longestTask}, ${work} of work in all`,
    });
  }
  await browser.close();
  await close();
  return figures;
}

async function measureOpening(browser: Browser, origin: string, address: string, account: string) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await signInBeforeStart(context, origin, `${account}@example.com`);
  const page = await context.newPage();
  await page.goto(address === '/home' ? `${origin}/ask` : origin);
  await page.waitForSelector('[role=tablist]');
  await page.waitForTimeout(2 * QUIET_MS);

  const tools = await context.newCDPSession(page);
  await tools.send('Performance.enable', { timeDomain: 'threadTicks' });
  await tools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const readWork = async () => {
    const { metrics } = await tools.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const before = await readWork();
  const times = await page.evaluate(openAndWait, { address, quietMs: QUIET_MS });
  const work = (await readWork()) - before;
  await context.close();
  return { ...times, work };
}

/** Runs in the page. Opens the address, and waits until the page stops changing. */
function openAndWait({ address, quietMs }: { address: string; quietMs: number }) {
  const start = performance.now();
  let firstFrame = 0;
  let lastChange = start;
  let longestTask = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) longestTask = Math.max(longestTask, duration);
  }).observe({ type: 'longtask' });
  new MutationObserver(() => {
    lastChange = performance.now();
    if (!firstFrame) requestAnimationFrame(() => (firstFrame ||= performance.now() - start));
  }).observe(document.body, { childList: true, subtree: true });

  (globalThis as unknown as { openPage: (address: string) => void }).openPage(address);
  return new Promise<{ firstFrame: number; longestTask: number }>((resolve) => {
    const timer = setInterval(() => {
      if (performance.now() - lastChange < quietMs) return;
      clearInterval(timer);
      resolve({ firstFrame, longestTask });
    }, 50);
  });
}
