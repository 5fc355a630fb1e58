import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const PAGE = '/gallery?section=Clip%20capture';
const CLIPS = '/api/user/clips';

async function playEpisode(app: App): Promise<void> {
  await app.signIn();
  await app.open(PAGE);
  await app.see('The Lighthouse Ledger', 'paused at 0:00 of 10:00');
  await app.tap('Play');
  await app.tap('To 1:00');
  await expect(app.find('playback-state')).toHaveText(/^playing at 1:/);
  await expect(app.find('made-clips')).toHaveText('none');
}

const getSent = async (app: App) =>
  (await app.requests()).filter(({ method, template }) => method === 'POST' && template === CLIPS);

/** The app may repeat a request, if the page was left before the reply came. */
const countSentClips = async (app: App) =>
  new Set((await getSent(app)).map(({ body }) => (body as { requestId: string }).requestId)).size;

journey('"Create clip" keeps the moment that plays, and the service has it within seconds', async ({ app }) => {
  await app.signIn();
  await app.open('/library');
  await app.tap('Open player for The Lighthouse Ledger');
  await app.tap('player-toggle');
  await app.tap('Forward 30 seconds');
  await app.see('Pause');
  await app.tap('player-create-clip');
  await app.see('Clip saved');
  await expect.poll(() => countSentClips(app), { timeout: 5000 }).toBe(1);

  await app.open(PAGE);
  await expect(app.find('made-clips')).toHaveText(/^0:3\d$/);
  expect(await countSentClips(app)).toBe(1);
});

journey('a clip whose reply is lost is sent again, and created only once', async ({ app }) => {
  await playEpisode(app);
  await app.rule({ method: 'POST', path: CLIPS, breakOff: true });
  await app.tap('Keep this moment');
  await expect(app.find('Try again')).toBeVisible();
  await expect(app.find('made-clips')).toHaveText(/^1:0\d$/);
  await expect(app.find('Try again')).toBeHidden();
  expect(await getSent(app)).toHaveLength(2);
});

journey('a clip captured by headphones waits for the service, even over a reload', async ({ app }) => {
  await playEpisode(app);
  await app.rule({ method: 'POST', path: CLIPS, status: 503, times: 1000 });
  await app.tap('Let headphones make clips');
  await app.see('Headphones make clips');
  await app.page.evaluate(() =>
    (globalThis as unknown as { __headphones: { press: (command: string) => void } }).__headphones.press('next'),
  );
  await expect(app.find('clip-feedback')).toHaveText('saved');
  await expect(app.find('Try again')).toBeVisible();

  await app.open(PAGE);
  await expect(app.find('Try again')).toBeVisible();
  await app.dropRules();
  await app.tap('Try again');
  await expect(app.find('made-clips')).toHaveText(/^1:0\d$/);
  await expect(app.find('Try again')).toBeHidden();
});
