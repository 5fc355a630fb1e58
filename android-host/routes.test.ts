import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { listPaths } from '../tools/samplePaths';
import { startLocalService } from './localService';
import { dragEverything } from './finger/dragEverything';

test('every route opens on Android without a problem', async (t) => {
  const paths = listPaths();
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({ path: '/', settings: service.settings, secrets: await service.signIn() });
  await app.see('Home');
  for (const path of paths) {
    app.open(path);
    await app.settle();
    await dragEverything(app);
    assert.deepEqual(app.problems, [], path);
    assert.equal(app.views.find('root-error-retry'), undefined, path);
    app.back();
  }
});
