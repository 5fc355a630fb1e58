import { expect } from '@playwright/test';
import { journey } from './journey';

journey('a download is kept over a reload and plays without network', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Downloads');
  await app.tap('Download');
  await app.see('ready, 14 MB, with text');

  await app.open('/gallery?section=Downloads');
  await app.see('ready, 14 MB, with text');
  await app.page.context().setOffline(true);
  await app.tap('Play download');
  await expect(app.find('playback-state')).toHaveText(/^playing at 0:(0[1-9]|[1-5]\d) of 10:00$/);
  await app.tap('Delete download');
  await app.see('0 stored');
});

journey('a paused download goes on after a reload', async ({ app }) => {
  await app.signIn();
  await app.open('/gallery?section=Downloads');
  const network = await app.page.context().newCDPSession(app.page);
  const setSpeed = (downloadThroughput: number) =>
    network.send('Network.emulateNetworkConditions', {
      ...{ offline: false, latency: 0, uploadThroughput: -1 },
      downloadThroughput,
    });
  await app.see('The Lighthouse Ledger');
  await setSpeed(2_000_000);
  await app.tap('Download');
  await expect(app.find(app.page.getByText(/^audio: [1-9]/))).toBeVisible();
  await app.tap('Pause download');
  await app.see('paused');
  await setSpeed(-1);

  await app.open('/gallery?section=Downloads');
  await app.see('paused');
  const goesOn = app.page.waitForRequest((request) => /^bytes=[1-9]/.test(request.headers().range ?? ''));
  await app.tap('Resume download');
  await goesOn;
  await app.see('nothing under way', 'ready, 14 MB, with text');
});
