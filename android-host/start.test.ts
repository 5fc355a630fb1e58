import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';

test('the exported script starts and shows its first screen', async () => {
  const app = await launchAndroidApp({ path: '/' });
  await app.see('home');
  assert.deepEqual(app.problems, []);
});
