import { expect } from '@playwright/test';
import { App } from './app';
import { journey } from './journey';

journey('an episode goes on where it was heard after a kill, though no report arrived', async ({ app }) => {
  await app.rule({ method: 'PUT', path: '/api/user/playlist/playing', status: 503, times: 99 });
  await app.signIn();
  await app.open('/gallery?section=Playback');
  await app.see('The Lighthouse Ledger', 'paused at 0:00 of 10:00');
  await app.tap('Play');
  await app.tap('To 1:00');
  await expect(app.find('playback-state')).toHaveText(/^playing at 1:0[1-9]/);

  const restarted = await app.kill();
  await restarted.open('/gallery?section=Playback');
  await expect(restarted.find('playback-state')).toHaveText(/^paused at 1:0/);
});

journey(
  'after a kill, an episode goes on where another device has left it',
  async ({ app, baseURL, browser, extraHTTPHeaders }) => {
    await app.rule({ method: 'PUT', path: '/api/user/playlist/playing', status: 503, times: 99 });
    await app.signIn();
    await app.open('/gallery?section=Playback');
    await app.see('paused at 0:00 of 10:00');
    await app.tap('Play');
    await expect(app.find('playback-state')).toHaveText(/^playing at 0:0[6-9]/); // written down, and not reported
    const restarted = await app.kill();
    await restarted.dropRules();

    const elsewhere = await browser.newContext({ baseURL, extraHTTPHeaders, hasTouch: true });
    const other = new App(await elsewhere.newPage(), baseURL!);
    await other.signIn();
    await other.open('/gallery?section=Playback');
    await other.see('paused at 0:00 of 10:00');
    await other.tap('Play');
    await other.tap('To 1:00');
    await expect(other.find('playback-state')).toHaveText(/^playing at 1:0[1-9]/);
    await other.tap('Pause');
    const isReported = async () => {
      const reports = (await other.requests()).filter(({ path }) => path === '/api/user/playlist/playing');
      return reports.some(({ body }) => (body as { time: number }).time >= 60);
    };
    await expect.poll(isReported).toBe(true);
    await elsewhere.close();

    await restarted.open('/gallery?section=Playback');
    await expect(restarted.find('playback-state')).toHaveText(/^paused at 1:0/);
  },
);
