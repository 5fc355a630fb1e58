import type { Browser } from '@playwright/test';
import { launchBrowser } from '../../e2e/browser';
import { signInBeforeStart } from '../../e2e/signIn';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { formatMilliseconds } from './stretches';

/** One line a screen: its address, and the account that opens it. */
const screens: [address: string, account: string][] = [
  ['/library', 'mira'],
  ['/episodes/1101', 'mira'],
  ['/podcasts/11', 'mira'],
  ['/settings', 'mira'],
];
const SLOWDOWN = 4;
const RUNS = 3;
const QUIET_MS = 600;

/** Opens each screen from Home on a slowed processor: its work until the page is quiet, and the longest single task. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.web);
  const { origin, close } = await startService({ port: 0, webRoot: builds.web.folder });
  const browser = await launchBrowser();
  const figures = [];
  for (const [address, account] of screens) {
    const runs = [];
    for (let run = 0; run < RUNS; run++) runs.push(await measureOpening(browser, origin, address, account));
    const { work, longest } = runs.sort((a, b) => a.work - b.work)[0]!;
    figures.push({
      name: `${address} (250 ms, no task over 50 ms)`,
      value: `${formatMilliseconds(work)}, longest task ${formatMilliseconds(longest)}`,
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
  await page.goto(origin);
  await page.waitForSelector('[role=tablist]');
  await page.waitForTimeout(QUIET_MS);

  const tools = await context.newCDPSession(page);
  await tools.send('Performance.enable', { timeDomain: 'threadTicks' }); // a busy machine then changes little
  await tools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const readWork = async () => {
    const { metrics } = await tools.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const before = await readWork();
  const longest = await page.evaluate(openAndWait, { address, quietMs: QUIET_MS });
  const work = (await readWork()) - before;
  await context.close();
  return { work, longest };
}

/** Runs in the page. Goes to the address as the browser's own buttons do; gives the longest task until nothing changes. */
function openAndWait({ address, quietMs }: { address: string; quietMs: number }): Promise<number> {
  let longest = 0;
  let lastChange = performance.now();
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) longest = Math.max(longest, duration);
  }).observe({ type: 'longtask' });
  new MutationObserver(() => (lastChange = performance.now())).observe(document.body, {
    childList: true,
    subtree: true,
  });
  history.pushState(null, '', address);
  dispatchEvent(new PopStateEvent('popstate'));
  return new Promise((resolve) => {
    const timer = setInterval(() => {
      if (performance.now() - lastChange < quietMs) return;
      clearInterval(timer);
      resolve(longest);
    }, 50);
  });
}
