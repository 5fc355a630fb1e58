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

journey('after a crash of the media root, "Try again" starts it anew', async ({ app }) => {
  await app.open('/');
  await app.see('Home');
  await app.page.evaluate(async () => {
    const { mediaRuntime } = globalThis as unknown as Control;
    mediaRuntime.stop();
    // The browser's database runs in a worker. From here on no message reaches it.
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

journey('an episode plays on while a crashed screen starts anew', async ({ app }) => {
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
