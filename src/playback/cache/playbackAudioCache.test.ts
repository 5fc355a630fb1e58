import { createFakeClock } from '@/core/fakeClock';
import type { SonivexAudio, SonivexAudioEvents } from '@/platform/sonivexAudio.types';
import { createPlaybackAudioCache } from './playbackAudioCache';
import { waitForPlaybackCache } from './waitForPlaybackCache';

const session = { id: 'one', uri: 'http://127.0.0.1/one' };
const openCache = (native: Partial<SonivexAudio>) => createPlaybackAudioCache(native as SonivexAudio);

test.each([
  ['bytes before pairs', { samplesBytes: new Uint8Array([0xff, 0x80]), samples: [[1, 2]] }, [[-1, -128]]],
  ['a window of a buffer', { samplesBytes: new DataView(new Uint8Array([9, 1, 2, 9]).buffer, 1, 2) }, [[1, 2]]],
  ['pairs', { samples: [[127, -128]] }, [[127, -128]]],
  ['half a pair', { samplesBytes: new Uint8Array(7) }, 'Invalid native waveform byte length'],
  ['text for bytes', { samplesBytes: 'AAAA' }, 'Invalid native waveform bytes'],
  ['nothing', {}, 'Missing native waveform samples'],
  ['a triple', { samples: [[1, 2, 3]] }, 'Invalid native waveform sample tuple'],
  ['a fraction', { samples: [[1.5, 0]] }, 'Invalid native waveform sample range'],
  ['no duration', { duration: 0, samples: [] }, 'duration'],
])('a waveform that comes as %s is read, or refused with a reason', async (_, answer, expected) => {
  const cache = openCache({ waveform: async () => ({ duration: 1, sampleRate: 8000, ...answer }) });
  const result = cache.waveform(session);
  if (typeof expected === 'string') await expect(result).rejects.toThrow(expected);
  else await expect(result).resolves.toMatchObject({ samples: expected });
});

test('only a known length is handed on, and only a sound report of another version is heard', () => {
  const prepared: unknown[] = [];
  let tell: SonivexAudioEvents['playbackVersionChanged'] = () => {};
  const cache = openCache({
    prepare: (_, duration) => {
      prepared.push(duration);
      return null;
    },
    addListener: (_, listener) => {
      tell = listener as typeof tell;
      return { remove: () => {} };
    },
  });
  for (const duration of [12.5, 0, -1, NaN, Infinity, null]) cache.prepare('https://a.example/1.mp3', duration);
  expect(prepared).toEqual([12.5, null, null, null, null, null]);

  const heard: unknown[] = [];
  cache.addVersionChangeListener((change) => heard.push(change.reason));
  tell({ id: 'one', reason: 'size', cachedBytes: 0, totalBytes: 0 });
  tell({ id: 'one', reason: 'etag', cachedBytes: 0 });
  expect(heard).toEqual(['etag']);
});

test('a wait ends with the size, with the whole file, with a failure, or when it is called off', async () => {
  const clock = createFakeClock();
  let status: object = { cachedBytes: 0, complete: false, failed: false };
  const cache = openCache({ status: () => status });
  const run = new AbortController();
  const wait = (complete: boolean) => waitForPlaybackCache(cache, session, run.signal, complete, undefined, clock);

  const [size, whole] = [wait(false), wait(true)];
  await clock.advance(1000);
  status = { ...status, totalBytes: 100 };
  await clock.advance(500);
  expect(await size).toMatchObject({ totalBytes: 100 });
  status = { ...status, complete: true };
  await clock.advance(500);
  expect(await whole).toMatchObject({ complete: true });
  status = { ...status, failed: true };
  await expect(wait(true)).rejects.toThrow('Playback cache failed');

  status = { cachedBytes: 0, complete: false, failed: false };
  const cancelled = wait(true);
  run.abort();
  await expect(cancelled).rejects.toThrow('DAI cancelled');
  expect(clock.countTimers()).toBe(0);
});

test('without the module audio plays as it is', async () => {
  const cache = createPlaybackAudioCache(null);
  expect(cache.prepare('https://a.example/1.mp3', 10)).toBeNull();
  cache.release(session);
  cache.addVersionChangeListener(() => {})();
  expect(() => cache.status(session)).toThrow('Native playback cache unavailable');
  await expect(cache.waveform(session)).rejects.toThrow('Native playback cache unavailable');
});
