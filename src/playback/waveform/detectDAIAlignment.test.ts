import { cutAudio, getWaveform, joinAudio, synthesizeSpeech } from '../../../test/syntheticAudio';
import { authenticatedFetch } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import { detectDAIAlignment, type DetectionRun } from './detectDAIAlignment';
import type { PlaybackCacheStatus } from './detectionCache';
import type { WaveformSample } from './waveformSample';

jest.mock('@/core/runtimeConfig', () => ({ runtimeConfig: { apiRequestUrl: 'https://service.example' } }));
jest.mock('@/core/client/apiClient', () => ({ authenticatedFetch: jest.fn() }));

const show = synthesizeSpeech(300, 1);
const withAd = joinAudio(cutAudio(show, 0, 100), synthesizeSpeech(30, 2), cutAudio(show, 100));
const REFERENCE_BYTES = 4800;

const answer = (status: number, body?: BodyInit) =>
  jest.mocked(authenticatedFetch).mockImplementation(async ({ method, url }) => {
    if (status === 200) return new Response(body);
    throw new ApiError({ status, rawBody: '', headers: new Headers(), method, url, schemaPath: null });
  });

function writeReference(samples: WaveformSample[]) {
  const bytes = new Uint8Array(16 + 2 * samples.length);
  const view = new DataView(bytes.buffer);
  bytes.set([0x76, 0x31]);
  view.setUint32(2, REFERENCE_BYTES, true);
  view.setFloat32(6, samples.length / 10, true);
  bytes.set(new Uint8Array(Int8Array.from(samples.flat()).buffer), 16);
  return bytes;
}

/** A cache that has the whole file at once and notes what it is asked for. */
function start(audio: Float32Array, totalBytes: number, options: Partial<DetectionRun> = {}) {
  const asked: boolean[] = [];
  const status: PlaybackCacheStatus = { cachedBytes: totalBytes, complete: true, failed: false, totalBytes };
  const result = detectDAIAlignment({
    cache: {
      setComplete: (_, complete) => void asked.push(complete),
      waveform: async () => ({ duration: audio.length / 1000, sampleRate: 1000, samples: getWaveform(audio) }),
      waitForPlaybackCache: async (_session, _signal, _complete, onStatus) => {
        onStatus?.(status);
        return status;
      },
    },
    session: { id: 's1', uri: 'http://localhost/s1' },
    episodeId: 'e 7',
    duration: 0,
    signal: new AbortController().signal,
    ...options,
  });
  return { asked, result };
}

beforeEach(() => answer(200, writeReference(getWaveform(show))));

test('an ad in the playing file is found, and the file fetched no longer than that takes', async () => {
  const heard: number[] = [];
  const { asked, result } = start(withAd, 9600, { onProgress: (progress) => heard.push(progress) });
  const alignment = await result;
  expect(alignment?.type === 'DAI' && alignment.result).toHaveLength(1);
  expect(asked).toEqual([true, false]);
  expect(heard).toEqual([...heard].sort((a, b) => a - b));
  expect([heard[0], heard.at(-1)]).toEqual([0.6, 0.99]);
  const [request] = jest.mocked(authenticatedFetch).mock.lastCall!;
  expect(request.url).toBe('https://service.example/api/audio/samples-v2?id=e+7&v=v1');
});

test('a file of the transcribed one’s size is never fetched for it', async () => {
  const { asked, result } = start(show, REFERENCE_BYTES, { duration: 305 });
  await expect(result).resolves.toMatchObject({ type: 'DNM', result: { playingDuration: 305 } });
  expect(asked).toEqual([]);
});

test('without a reference there is nothing to find; any other refusal fails', async () => {
  answer(404);
  await expect(start(withAd, 9600).result).resolves.toBeNull();
  answer(500);
  await expect(start(withAd, 9600).result).rejects.toThrow(ApiError);
});

test('cancelling withdraws the wish for the whole file at once', async () => {
  const controller = new AbortController();
  let askedAtCancel: boolean[] = [];
  const { asked, result } = start(withAd, 9600, {
    signal: controller.signal,
    onProgress: (progress) => {
      if (progress < 0.9 || controller.signal.aborted) return;
      controller.abort();
      askedAtCancel = [...asked];
    },
  });
  await expect(result).rejects.toThrow('DAI cancelled');
  expect(askedAtCancel).toEqual([true, false]);
});

test('an alignment that nobody would believe is refused', async () => {
  const longAd = joinAudio(cutAudio(show, 0, 100), synthesizeSpeech(185, 3), cutAudio(show, 100));
  answer(200, writeReference(getWaveform(joinAudio(show, synthesizeSpeech(300, 4)))));
  const { asked, result } = start(joinAudio(longAd, synthesizeSpeech(300, 4)), 9600, { duration: 400 });
  await expect(result).rejects.toThrow('Unsafe DAI alignment result');
  expect(asked).toEqual([true, false]);
});
