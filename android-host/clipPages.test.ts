import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test(
  'a shared clip plays on its page, and one of the listener opens with its share sheet',
  { timeout: 60_000 },
  async (t) => {
    const service = await startLocalService();
    t.after(service.stop);
    const secrets = await service.signIn();
    const path = '/dashboard/clips/s/clip-open';
    const takesPicture = { RNViewShot: { captureRef: () => new Promise(() => {}) } };
    const app = await launchAndroidApp({ path, settings: service.settings, secrets, turbo: takesPicture });
    await app.see('Every bay is a bathtub');
    await app.tap('clip-play');
    await app.see('player-fullscreen');

    app.open('/clips/301');
    await app.see('It need not fall on the moment of highest water.');
    await app.see('Other clips from this episode');
    await app.tap('clip-share-open');
    await app.see('Public link');
    // Only a card whose pictures have loaded can be shared.
    await app.tap('Share image');
    await app.waitFor(() => app.calls.some(({ method }) => method === 'captureRef'), 'a picture of the card');
    assert.deepEqual(app.problems, []);
  },
);
