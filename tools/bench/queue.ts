import type { Page } from '@playwright/test';
import { App } from '../../e2e/app';
import { launchBrowser } from '../../e2e/browser';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { formatMilliseconds } from './stretches';

const RUNS = 7;
const PROCESSOR_SLOWDOWN = 4;

type Opening = { rowAt: number; longest: number };

/** Runs in the page, where a function of this file would miss its compiler's helpers. */
const NOTE_OPENING = `
  opening = { longest: 0, rowAt: 0 };
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) opening.longest = Math.max(opening.longest, duration);
  }).observe({ type: 'longtask' });
  addEventListener('pointerdown', ({ timeStamp }) => {
    const look = () => {
      if (!document.querySelector('[data-testid=queue-list] [aria-valuenow]')) requestAnimationFrame(look);
      else opening.rowAt = performance.now() - timeStamp;
    };
    look();
  }, { capture: true, once: true });
`;

/** Nothing else asks the page while it opens the queue, since each question is a task too. */
async function measureOpening(page: Page, button: { x: number; y: number }): Promise<Opening> {
  await page.evaluate(NOTE_OPENING);
  await page.mouse.click(button.x, button.y);
  await page.waitForTimeout(4000); // also the rows below the window
  return page.evaluate('opening');
}

/** Opens a queue of 100 on a slowed processor. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.web);
  const service = await startService({ port: 0, webRoot: builds.web.folder });
  const browser = await launchBrowser();
  const openings: Opening[] = [];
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
    const box = (await app.find('player-queue').boundingBox())!;
    const session = await phone.newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: PROCESSOR_SLOWDOWN });
    openings.push(await measureOpening(page, { x: box.x + box.width / 2, y: box.y + box.height / 2 }));
    await phone.close();
  }
  await browser.close();
  await service.close();
  // Use the lowest figures: other work on the machine only adds time.
  const lowest = (values: number[]) => Math.min(...values);
  return [
    { name: 'a queue of 100 opens', value: formatMilliseconds(lowest(openings.map(({ rowAt }) => rowAt))) },
    { name: 'its longest task (50 ms wanted)', value: formatMilliseconds(lowest(openings.map((o) => o.longest))) },
  ];
}
