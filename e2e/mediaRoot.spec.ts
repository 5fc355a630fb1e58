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
