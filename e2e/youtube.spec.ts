import { expect } from '@playwright/test';
import { journey } from './journey';

journey('a YouTube episode plays on the page of the service', async ({ app }) => {
  await app.open('/gallery?section=YouTube');
  await app.tap('Open the video');
  await app.see('Pause', 'playing at 0:31 of 1:30');
  await app.tap('+30');
  await expect(app.find('youtube-state')).toHaveText(/^playing at 1:0\d of 1:30$/);
  await app.tap('Pause');
  await app.see('Play');
});
