import type { Page } from '@playwright/test';
import { App } from '../../e2e/app';
import { launchBrowser } from '../../e2e/browser';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { formatMilliseconds } from './stretches';

const RUNS = 5;
const PROCESSOR_SLOWDOWN = 4;

/** Notes every task that holds the page for more than 50 ms: `longtask` reports no shorter ones. */
const watchTasks = (page: Page) =>
  page.evaluate(() => {
    const tasks: number[] = [];
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
    Object.assign(window, { longTasks: tasks });
  });

/** Opens a queue of 100 on a slowed processor: from the tap to its rows, and the longest task on the way. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.web);
  const service = await startService({ port: 0, webRoot: builds.web.folder });
  const browser = await launchBrowser();
  const times: number[] = [];
  const longest: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const phone = await browser.newContext({
      baseURL: service.origin,
      hasTouch: true,
      isMobile: true,
      viewport: { width: 390, height: 844 },
    });
    const page = await phone.newPage();
    const app = new App(page, service.origin);
    await app.signIn('ines@example.com');
    await app.open('/');
    await app.tap('mini-player-open');
    await app.see('player-queue');
    await page.waitForLoadState('networkidle');
    const session = await phone.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: PROCESSOR_SLOWDOWN });
    await watchTasks(page);

    const start = Date.now();
    await app.tap('player-queue');
    await page.getByTestId('queue-list').getByLabel(/^Reorder /).first().waitFor(); // prettier-ignore
    times.push(Date.now() - start);
    await page.waitForTimeout(1500); // the rows below the window follow
    longest.push(Math.max(0, ...(await page.evaluate(() => (window as unknown as { longTasks: number[] }).longTasks))));
    await phone.close();
  }
  await browser.close();
  await service.close();
  const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)]!;
  return [
    { name: 'a queue of 100 opens, processor slowed 4 times', value: formatMilliseconds(median(times)) },
    { name: 'its longest task (none over 50 ms)', value: formatMilliseconds(median(longest)) },
  ];
}
