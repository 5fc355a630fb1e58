import { expect } from '@playwright/test';
import { journey } from './journey';

type Control = { mediaRuntime: { start: () => Promise<void>; stop: () => void } };

journey('the screens go with the media root, and come back with it', async ({ app }) => {
  await app.open('/');
  await app.see('Home');
  await app.page.evaluate(() => (globalThis as unknown as Control).mediaRuntime.stop());
  await app.seeNo('Home');
  await app.page.evaluate(() => (globalThis as unknown as Control).mediaRuntime.start());
  await app.see('Home');
});

journey('when the media root falls, the error screen offers a retry that works', async ({ app }) => {
  await app.open('/');
  await app.see('Home');
  await app.page.evaluate(async () => {
    const { mediaRuntime } = globalThis as unknown as Control;
    mediaRuntime.stop();
    // The database of the browser works in a worker: nothing reaches it any more.
    const { postMessage } = Worker.prototype;
    Worker.prototype.postMessage = () => {
      throw new Error('The storage is gone');
    };
    Object.assign(globalThis, { bringStorageBack: () => (Worker.prototype.postMessage = postMessage) });
    await mediaRuntime.start();
  });
  await app.see('root-error-retry');
  await app.page.evaluate(() => void (globalThis as unknown as { bringStorageBack: () => void }).bringStorageBack());
  await app.tap('root-error-retry');
  await app.see('Home');
});

journey('what plays goes on when a screen crashes and starts anew', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Playback');
  await app.see('paused at 0:00 of 10:00');
  await app.tap('Play');
  await expect(app.find('playback-state')).toHaveText(/^playing/);
  await app.page.evaluate(() => {
    const { createElementNS } = document;
    document.createElementNS = () => {
      throw new Error('Icons crash');
    };
    Object.assign(globalThis, { bringIconsBack: () => (document.createElementNS = createElementNS) });
  });
  await app.page.keyboard.press('Shift+?');
  await app.see('root-error-retry');
  await app.page.evaluate(() => void (globalThis as unknown as { bringIconsBack: () => void }).bringIconsBack());
  await app.tap('root-error-retry');
  await app.see('Pause');
});
