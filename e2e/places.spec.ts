import { expect } from '@playwright/test';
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
