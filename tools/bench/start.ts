import type { Browser, BrowserContext } from '@playwright/test';
import { launchBrowser } from '../../e2e/browser';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { buildEmptyApp } from './emptyApp/build';
import { formatMilliseconds } from './stretches';

const RUNS = 9;
const appSign = '[role=tablist]';
const emptySign = '[data-testid=empty]';

/** Measures the time until `sign` is shown, and lists the requests to the service before that. */
async function measureStart(context: BrowserContext, origin: string, sign: string) {
  const page = await context.newPage();
  const requests: string[] = [];
  page.on('request', (request) => requests.push(new URL(request.url()).pathname));
  await page.goto(origin, { waitUntil: 'commit' });
  const shown = await page.waitForFunction((selector) => document.querySelector(selector) && performance.now(), sign);
  const time = (await shown.jsonValue()) as number;
  await page.close();
  return { time, requests: requests.filter((path) => /^\/(api|auth)\//.test(path)) };
}

const openPhone = (browser: Browser) => browser.newContext({ viewport: { width: 390, height: 844 } });
/** Other work on the machine only adds time, and adds more of it to the longer start. */
const lowest = (values: number[]) => Math.min(...values);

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
  const firstTimes: number[] = [];
  const times: number[] = [];
  const emptyTimes: number[] = [];
  let requests: string[] = [];
  for (let run = 0; run < RUNS; run++) {
    const phone = await openPhone(browser);
    firstTimes.push((await measureStart(phone, app.origin, appSign)).time);
    const start = await measureStart(phone, app.origin, appSign);
    times.push(start.time);
    requests = start.requests;
    await measureStart(phone, emptyApp.origin, emptySign);
    emptyTimes.push((await measureStart(phone, emptyApp.origin, emptySign)).time);
    await phone.close();
  }
  await browser.close();
  await Promise.all([app.close(), emptyApp.close()]);
  return [
    { name: 'first screen in the browser', value: formatMilliseconds(lowest(times)) },
    { name: 'an empty app of the same libraries', value: formatMilliseconds(lowest(emptyTimes)) },
    { name: 'ratio (at most 1.3)', value: (lowest(times) / lowest(emptyTimes)).toFixed(2) },
    { name: 'the very first start, which makes the database', value: formatMilliseconds(lowest(firstTimes)) },
    { name: 'requests before the first screen', value: [requests.length, ...requests].join(' ') },
  ];
}
