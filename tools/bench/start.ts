import type { Browser } from '@playwright/test';
import { launchBrowser } from '../../e2e/browser';
import { signInBeforeStart } from '../../e2e/signIn';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { buildEmptyApp } from './emptyApp/build';
import { lowestOf, measureOpening, type Opening } from './processorTime';
import { formatMilliseconds } from './stretches';

const RUNS = 7;
const tabBar = '[role=tablist]';
const homeSection = '[data-testid=home-collections]';
const emptyText = '[data-testid=empty]';

type Starts = { first: Opening[]; second: Opening[] };

/** Starts the app twice on a new device, until it shows `sign`. The first start creates the database. */
async function startTwice(browser: Browser, starts: Starts, origin: string, sign: string, account?: string) {
  const device = await browser.newContext({ viewport: { width: 390, height: 844 } });
  if (account) await signInBeforeStart(device, origin, account);
  for (const openings of [starts.first, starts.second]) {
    const page = await device.newPage();
    openings.push(await measureOpening(page, sign, () => page.goto(origin, { waitUntil: 'commit' })));
    await page.close();
  }
  await device.close();
}

async function listRequestsBefore(sign: string, browser: Browser, origin: string): Promise<string[]> {
  const page = await browser.newPage();
  const requests: string[] = [];
  page.on('request', (request) => requests.push(new URL(request.url()).pathname));
  await page.goto(origin, { waitUntil: 'commit' });
  await page.waitForSelector(sign);
  return requests.filter((path) => /^\/(api|auth)\//.test(path));
}

/**
 * Compares the start in a browser with that of an empty app with the same libraries. The ratio differs less between
 * machines than the times.
 */
export async function measure(): Promise<{ name: string; value: string }[]> {
  await ensureBuild(builds.web);
  const emptyFolder = await buildEmptyApp();
  const app = await startService({ port: 0, webRoot: builds.web.folder });
  const emptyApp = await startService({ port: 0, webRoot: emptyFolder });
  const browser = await launchBrowser();
  const signedOut: Starts = { first: [], second: [] };
  const signedIn: Starts = { first: [], second: [] };
  const empty: Starts = { first: [], second: [] };
  for (let run = 0; run < RUNS; run++) {
    await startTwice(browser, signedOut, app.origin, tabBar);
    await startTwice(browser, signedIn, app.origin, homeSection, 'mira@example.com');
    await startTwice(browser, empty, emptyApp.origin, emptyText);
  }
  const requests = await listRequestsBefore(tabBar, browser, app.origin);
  await browser.close();
  await Promise.all([app.close(), emptyApp.close()]);

  const firstScreen = lowestOf(signedOut.second).untilShown;
  const emptyScreen = lowestOf(empty.second).untilShown;
  const home = lowestOf(signedIn.second);
  return [
    { name: 'first screen in the browser', value: formatMilliseconds(firstScreen) },
    { name: 'an empty app of the same libraries', value: formatMilliseconds(emptyScreen) },
    { name: 'ratio (at most 1.5)', value: (firstScreen / emptyScreen).toFixed(2) },
    {
      name: 'the very first start, which makes the database',
      value: formatMilliseconds(lowestOf(signedOut.first).untilShown),
    },
    {
      name: 'Home, signed in, from the second start on',
      value: `${formatMilliseconds(home.untilShown)}, longest task ${formatMilliseconds(home.longestTask)}, ${formatMilliseconds(home.work)} of work in all`,
    },
    { name: 'requests before the first screen', value: [requests.length, ...requests].join(' ') },
  ];
}
