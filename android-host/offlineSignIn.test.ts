import console from 'node:console';
import test from 'node:test';
import assert from 'node:assert/strict';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { fetchStubs } from './phone/network';
import { textOf } from './views/viewTree';

let isOffline = false;
class NativeRequest extends fetchStubs.NativeRequest {
  start(...args: Parameters<InstanceType<typeof fetchStubs.NativeRequest>['start']>) {
    if (!isOffline) return super.start(...args);
    const error = new Error(
      'java.net.UnknownHostException: Unable to resolve host "api.example.com": No address associated with hostname',
    );
    return Promise.reject(Object.assign(error, { code: 'ERR_UNEXPECTED' }));
  }
}
test('signing in without network', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/sign-in',
    settings: service.settings,
    expo: { ExpoFetchModule: { ...fetchStubs, NativeRequest } },
  });
  const texts = () =>
    app.views
      .all()
      .filter((v) => v.name === 'RCTText')
      .map(textOf);
  await app.tap('Continue with email');
  await app.settle();
  const fields = () => app.views.all().filter(({ name }) => name === 'AndroidTextInput');
  const type = async (index: number, text: string) => {
    app.views.emit(fields()[index]!, 'topChange', { text, eventCount: 1 });
    await app.settle();
  };
  isOffline = true;
  await type(0, 'mira@example.com');
  if (fields().length > 1) await type(1, 'Listen123');
  console.log(texts(), fields().length);
  const button = app.find('Email me a magic link');
  app.views.tap(button!);
  await app.settle();
  await new Promise((r) => (globalThis as any).setTimeout(r, 1500));
  const bad = texts().filter((text) => /fetch|java/.test(text));
  console.log('SHOWN', bad);
  assert.deepEqual(bad, []);
});
