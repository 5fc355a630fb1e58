import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

/** The head of mira's queue. */
const HEAD = 'The Lighthouse Ledger';

async function openPlayer(app: App): Promise<void> {
  await app.signIn();
  await app.open('/gallery?section=Playback');
  await app.see(HEAD, 'paused at 0:00 of 10:00');
}

const seeState = (app: App, state: RegExp) => expect(app.find('playback-state')).toHaveText(state);

const getRequests = async (app: App, template: string) =>
  (await app.requests()).filter((request) => request.template === template);

journey('after a reload an episode is paused where it was left', async ({ app }) => {
  await openPlayer(app);
  await app.tap('Play');
  await seeState(app, /^playing at (?!0:00)/);
  await app.tap('To 1:00');
  await seeState(app, /^playing at 1:/);
  await app.tap('Pause');
  await seeState(app, /^paused/);
  const state = await app.find('playback-state').innerText();
  const [, seconds] = /^paused at 1:(\d\d)/.exec(state)!;
  const getReportedSecond = async () => {
    const [last] = (await getRequests(app, '/api/user/playlist/playing')).slice(-1);
    return Math.floor((last?.body as { time: number } | undefined)?.time ?? 0);
  };
  await expect.poll(getReportedSecond).toBe(60 + Number(seconds));

  await app.open('/gallery?section=Playback');
  await app.see(HEAD, state);
});

journey('the end of an episode starts the next one, and marks the first as completed', async ({ app }) => {
  await openPlayer(app);
  await app.tap('Play');
  await seeState(app, /^playing/);
  await app.tap('To the end');
  await expect(app.find('playback-title')).not.toHaveText(HEAD);
  await seeState(app, /^playing at (?!0:00)/);
  await app.seeNo(HEAD);
  await expect
    .poll(() => getRequests(app, '/api/user/episodes/{episodeId}/complete'))
    .toMatchObject([{ path: '/api/user/episodes/ep-1102/complete', body: { isCompleted: true } }]);
});

journey('ads inserted into the audio are found', async ({ app }) => {
  await openPlayer(app);
  await app.tap('Play an episode with ads');
  await app.see('Storm Glass', 'done', '3:00 to 3:30');
});
