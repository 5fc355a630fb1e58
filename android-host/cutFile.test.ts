import console from 'node:console';
import { Buffer } from 'node:buffer';
import { setTimeout } from 'node:timers';
import assert from 'node:assert/strict';
import http from 'node:http';
import { readFileSync } from 'node:fs';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { fetchStubs } from './phone/network';
import { textOf } from './views/viewTree';

/**
 * The rule of expo's NativeResponse.kt: `text` and `arrayBuffer` wait for BODY_COMPLETED only. If the connection breaks
 * in the middle of the body, `pumpResponseBodyStream` catches the IOException, and `onResponse` sets BODY_COMPLETED
 * right after it. So both resolve with the part that had come.
 */
class NativeResponse extends fetchStubs.NativeResponse {
  isStreaming = false;
  startStreaming() {
    this.isStreaming = true;
    return super.startStreaming();
  }
  finish(error: Error | null) {
    super.finish(this.isStreaming || this.head.status === -1 ? error : null);
  }
}

test('a file whose transfer breaks off is not shared', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  let sent = 0;
  let whole = 0;
  // A network that breaks off in the middle of an exported file.
  const proxy = http.createServer((request, reply) => {
    const target = http.request(
      service.settings.apiUrl + request.url,
      { method: request.method, headers: request.headers },
      (answer) => {
        if (!request.url!.startsWith('/api/user/send/markdown')) {
          reply.writeHead(answer.statusCode!, answer.headers);
          return void answer.pipe(reply);
        }
        const chunks: any[] = [];
        answer
          .on('data', (chunk) => chunks.push(chunk))
          .on('end', () => {
            const all = Buffer.concat(chunks);
            whole = all.length;
            sent = Math.floor(whole / 2);
            reply.writeHead(200, { ...answer.headers, 'content-length': String(whole) });
            reply.write(all.subarray(0, sent), () => reply.socket!.end());
          });
      },
    );
    request.pipe(target);
  });
  await new Promise<void>((done) => proxy.listen(0, '127.0.0.1', done));
  t.after(() => proxy.close());
  const { port } = proxy.address() as { port: number };
  const shared: string[] = [];
  const app = await launchAndroidApp({
    path: '/episodes/1102',
    settings: { ...service.settings, apiUrl: `http://127.0.0.1:${port}` },
    secrets: await service.signIn(),
    expo: {
      ExpoFetchModule: { ...fetchStubs, NativeResponse },
      ExpoSharing: { shareAsync: async (uri: string) => void shared.push(uri) },
    },
  });
  await app.tap('episode-export-button');
  await app.tap('Markdown');
  await app.settle();

  await app.tap('Share Markdown');

  await new Promise<void>((done) => http.get(`http://127.0.0.1:${port}/`, () => setTimeout(done, 1500)));
  console.log('whole', whole, 'sent', sent, 'shared', shared);
  const written = app.calls.filter(({ method, module }) => method === 'write' && /File/.test(module));
  console.log(
    'written',
    written.map(({ args }) => (args[0] as any).length),
  );
  assert.deepEqual(shared, []);
});
