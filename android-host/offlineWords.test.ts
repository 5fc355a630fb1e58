import console from 'node:console';
import test from 'node:test';
import assert from 'node:assert/strict';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { fetchStubs } from './phone/network';
import { textOf } from './views/viewTree';

/** What Android's fetch module rejects with when there is no network: UnexpectedException(throwable.toString()). */
let isOffline = false;
class NativeRequest extends fetchStubs.NativeRequest {
  start(...args: Parameters<InstanceType<typeof fetchStubs.NativeRequest>['start']>) {
    if (!isOffline) return super.start(...args);
    const host = new (globalThis as any).URL(args[0]).host;
    const error = new Error(
      `java.net.UnknownHostException: Unable to resolve host "${host}": No address associated with hostname`,
    );
    return Promise.reject(Object.assign(error, { code: 'ERR_UNEXPECTED' }));
  }
}

test('without network, a listener reads words for listeners', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/ask',
    settings: service.settings,
    secrets: await service.signIn(),
    expo: { ExpoFetchModule: { ...fetchStubs, NativeRequest } },
  });
  const shown = async (what: string) => {
    await app.settle();
    await new Promise((r) => (globalThis as any).setTimeout(r, 1200));
    const texts = app.views
      .all()
      .filter((v) => v.name === 'RCTText')
      .map(textOf)
      .filter((text) => /fetch|java/.test(text));
    console.log(what, '->', texts);
    return texts;
  };
  const labelled = (label: string) =>
    app.waitFor(() => app.views.all().find(({ props }) => props.accessibilityLabel === label), label);
  await app.see('Recommend episodes on building focus and lasting habits.');
  const found: string[] = [];
  // A list is made without network.
  app.open('/episodes/1101');
  await app.see('Executive brief');
  app.open('/episodes/ep-1101/chat');
  await app.see('Find standout moments');
  isOffline = true;
  app.views.emit(await labelled('Ask about this episode…'), 'topChange', { text: 'Why tides?', eventCount: 1 });
  await app.settle();
  app.views.tap(await labelled('Send'));
  found.push(...(await shown('a question to an episode')));
  app.back();
  app.open('/ask');
  await app.tap('Recommend episodes on building focus and lasting habits.');
  found.push(...(await shown('a question to all')));
  assert.deepEqual(found, []);
});
