import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

type Reply = { items?: { id: string; title: string }[]; message?: string };
type Browser = {
  __car: {
    plugIn: () => void;
    ask: (operation: string, request: object) => Promise<Reply>;
    getState: () => { canSave: boolean; notice: string | null };
  };
};

const ask = (app: App, operation: string, request: object = {}) =>
  app.page.evaluate(([operation, request]) => (globalThis as unknown as Browser).__car.ask(operation, request), [
    operation,
    request,
  ] as const);
const readState = (app: App) => app.page.evaluate(() => (globalThis as unknown as Browser).__car.getState());

journey('from the car: find an episode, hear it, keep a moment of it', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Playback');
  await app.page.evaluate(() => (globalThis as unknown as Browser).__car.plugIn());
  const [home] = (await ask(app, 'browse')).items!;
  expect((await ask(app, 'browse', { mediaId: home!.id })).items![0]).toMatchObject({ id: 'resume' });

  const [found] = (await ask(app, 'search', { query: 'evening harbour' })).items!;
  expect(await ask(app, 'play', { mediaId: found!.id })).toEqual({});
  await expect(app.find('playback-title')).toHaveText('Evening Harbour');
  await expect(app.find('playback-state')).toHaveText(/^playing/);

  await expect.poll(async () => (await readState(app)).canSave).toBe(true);
  expect(await ask(app, 'save')).toEqual({ message: 'Saved' });
  const getClips = async () =>
    (await app.requests()).filter(({ template, method }) => template === '/api/user/clips' && method === 'POST');
  await expect.poll(async () => (await getClips()).length).toBe(1);
  const [clip] = await getClips();
  expect(clip!.body).toMatchObject({ episodeId: 'ep-1117' });

  await ask(app, 'play', { mediaId: 'episode:ep-1119' }); // its audio is gone
  await expect.poll(async () => (await readState(app)).notice).toBe('This audio is unavailable.');
  await expect(app.find('playback-title')).toHaveText('Evening Harbour');
  await expect(app.find('playback-state')).toHaveText(/^playing/);
});
