import console from 'node:console';
import { setTimeout } from 'node:timers';
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { fetchStubs } from './phone/network';
import { textOf } from './views/viewTree';

/**
 * Tried with the real OkHttp: without time limits, an HTTP/2 connection that has gone silent is
 * used for every later request. The app's probe goes through React Native's own client, with a connection of its own,
 * and is answered.
 */
let isSilent = false;
let asked = 0;
class NativeRequest extends fetchStubs.NativeRequest {
  start(...args: Parameters<InstanceType<typeof fetchStubs.NativeRequest>['start']>) {
    if (!isSilent) return super.start(...args);
    asked++;
    return new Promise<void>(() => {});
  }
}

test('a connection that has gone silent is noticed', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/library',
    settings: service.settings,
    secrets: await service.signIn(),
    expo: { ExpoFetchModule: { ...fetchStubs, NativeRequest } },
  });
  await app.see('episode-player');
  isSilent = true;
  app.open('/collections');
  await new Promise((r) => void setTimeout(r, 75_000));
  const texts = app.views
    .all()
    .filter((v) => v.name === 'RCTText')
    .map(textOf);
  const probes = (await service.requests()).filter((r: any) => JSON.stringify(r).includes('no-auth/version')).length;
  console.log('after 75 s:', { asked, probes }, texts.slice(-14));
  assert.ok(texts.some((text) => /try again|reach/i.test(text)));
});
