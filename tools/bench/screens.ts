import type { Browser } from '@playwright/test';
import { launchBrowser } from '../../e2e/browser';
import { signInBeforeStart } from '../../e2e/signIn';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { lowestOf, measureOpening, PHONE_SLOWDOWN, type Opening } from './processorTime';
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
const RUNS = 3;

/** Opens each screen from Home like a link does. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.web);
  const { origin, close } = await startService({ port: 0, webRoot: builds.web.folder });
  const browser = await launchBrowser();
  const figures = [];
  for (const [address, account] of screens) {
    const openings: Opening[] = [];
    for (let run = 0; run < RUNS; run++) openings.push(await openScreen(browser, origin, address, account));
    const { untilShown, longestTask, work } = lowestOf(openings);
    const format = (time: number) => formatMilliseconds(PHONE_SLOWDOWN * time);
    figures.push({
      name: `${address} (250 ms, no task over 50 ms)`,
      value: `${format(untilShown)}, longest task ${format(longestTask)}, ${format(work)} of work in all`,
    });
  }
  await browser.close();
  await close();
  return figures;
}

async function openScreen(browser: Browser, origin: string, address: string, account: string): Promise<Opening> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await signInBeforeStart(context, origin, `${account}@example.com`);
  const page = await context.newPage();
  // Home draws its cards one after another. This waits for the last.
  const [start, sign] = address === '/home' ? ['/ask', '[role=tablist]'] : ['/', '[data-testid=home-collections]'];
  await measureOpening(page, sign, () => page.goto(`${origin}${start}`));
  const opening = await measureOpening(page, '*', () => page.evaluate(`openPage('${address}')`));
  await context.close();
  return opening;
}
