import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('each tapped link opens once, also when Android builds the screens anew', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/podcasts/11',
    settings: service.settings,
    secrets: await service.signIn(),
  });
  const podcast = 'Ada Berg and Jonas Field';
  await app.see(podcast);

  const close = async () => {
    app.closeScreens();
    await app.seeNo('tab-home');
  };
  // From the recent apps: the link that began the task has been opened.
  await close();
  app.reopenScreens();
  await app.see('tab-home');
  await app.settle();
  assert.equal(app.find(podcast), undefined);

  // The same link, tapped again.
  await close();
  app.reopenScreens('/podcasts/11');
  await app.see(podcast);

  // A link that came while the app ran.
  app.open('/episodes/1103');
  await app.see('Storm Glass');
  await close();
  app.reopenScreens();
  await app.see('tab-home');
  await app.settle();
  assert.equal(app.find('Storm Glass'), undefined);
  assert.deepEqual(app.problems, []);
});
