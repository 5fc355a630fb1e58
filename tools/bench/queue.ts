import { App } from '../../e2e/app';
import { launchBrowser } from '../../e2e/browser';
import { startService } from '../../service/startService';
import { builds, ensureBuild } from '../builds';
import { lowestOf, measureOpening, PHONE_SLOWDOWN, type Opening } from './processorTime';
import { formatMilliseconds } from './stretches';

const RUNS = 7;
const ROW = '[data-testid=queue-list] [aria-valuenow]';

/** Opens a queue of 100. */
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
    const press = () => page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
    openings.push(await measureOpening(page, ROW, press));
    await phone.close();
  }
  await browser.close();
  await service.close();
  const { untilShown, longestTask } = lowestOf(openings);
  return [
    { name: 'a queue of 100 opens', value: formatMilliseconds(PHONE_SLOWDOWN * untilShown) },
    { name: 'its longest task (50 ms wanted)', value: formatMilliseconds(PHONE_SLOWDOWN * longestTask) },
  ];
}
