import console from 'node:console';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import process from 'node:process';
import { setTimeout } from 'node:timers';
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { createFiles } from './phone/files';
import { fetchStubs } from './phone/network';

/**
 * On a phone, all asynchronous functions of expo's modules share one thread ("expo.modules.AsyncFunctionQueue" in
 * AppContext.kt), unless a module names its own. `fetch` does not: NativeRequest.start and the reply's events run there.
 * `downloadFileAsync` copies the body on that thread (FileSystemDownload.kt, `input.copyTo(output)`), unless it gets an
 * id, which it does if `onProgress` or `signal` is given.
 */
let queue: Promise<unknown> = Promise.resolve();
const SLOW_COVER_MS = 6000;

class NativeRequest extends fetchStubs.NativeRequest {
  async start(...args: Parameters<InstanceType<typeof fetchStubs.NativeRequest>['start']>) {
    await queue;
    await super.start(...args);
    await queue;
  }
}
class NativeResponse extends fetchStubs.NativeResponse {
  async text() {
    const text = await super.text();
    await queue;
    return text;
  }
}

test('pages load while a download fetches its covers', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const files = createFiles(mkdtempSync(join(tmpdir(), 'one-queue-')));
  let covers = 0;
  const downloadFileAsync = (url: string, to: any, options: any, id?: string) => {
    const work = new Promise((done) => void setTimeout(done, SLOW_COVER_MS)).then(() => {
      to.write('cover');
      return to.uri as string;
    });
    covers++;
    if (!id && !process.env.FREE) queue = Promise.all([queue, work]);
    return work;
  };
  const app = await launchAndroidApp({
    path: '/episodes/1101',
    settings: service.settings,
    secrets: await service.signIn(),
    expo: {
      ...files,
      FileSystem: { ...files.FileSystem, downloadFileAsync },
      ExpoFetchModule: { NativeRequest, NativeResponse },
    },
  });
  const seeButton = (label: string) =>
    app.waitFor(() => app.views.all().find(({ props }) => props.accessibilityLabel === label), label);
  await app.see('Executive brief');
  app.views.tap(await seeButton('More actions'));
  await app.tap('Download');
  await app.see('Download episode');
  await app.tap('Download');
  await app.waitFor(() => covers > 0, 'the first cover');
  const before = Date.now();
  app.open('/collections');
  await app.see('Before Breakfast');
  const waited = Date.now() - before;
  console.log(`covers being fetched: ${covers}; the page came after ${waited} ms`);
  assert.ok(waited < 3000);
});
