/*
 * Runs the hook against a fake cache whose waits end only when a test says so, which lets a test
 * change the props while a detection is under way. The stored waveform is mocked with a reference
 * of 4800 bytes, so the size that a wait reports decides whether the playing file counts as the
 * transcribed one.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import type { DetectionCache, PlaybackCacheStatus } from './detectionCache';
import { loadStoredV1Sample } from './loadStoredSample';
import { useDAIAlignment, useDAIDetectionProgress } from './useDAIAlignment';

jest.mock('./loadStoredSample', () => ({ loadStoredV1Sample: jest.fn() }));

const reference = { meta: { bytes: 4800, duration: 1800, sampleRate: 1, bitRate: 1 }, samples: [] };
const session = (id: string) => ({ id, uri: `http://localhost/${id}` });

/**
 * Holds one open wait for each session id; a later wait of the same session replaces the earlier
 * one.
 */
const waiting = new Map<string, (status: PlaybackCacheStatus) => void>();
const cache: DetectionCache = {
  setComplete: () => {},
  waveform: () => Promise.reject(new Error('Native playback cache unavailable')),
  waitForPlaybackCache: ({ id }) => new Promise((resolve) => waiting.set(id, resolve)),
};
/** Ends the next wait of a session. */
async function findWait(id: string) {
  await waitFor(() => expect(waiting.has(id)).toBe(true));
  const resolve = waiting.get(id)!;
  // Without this, the next call for the same session would find the wait that has already ended.
  waiting.delete(id);
  return (totalBytes: number) => resolve({ cachedBytes: 0, complete: false, failed: false, totalBytes });
}

const playing = { cache, duration: 1805, enabled: true, episodeId: 'e1', session: session('s1') };
const render = (props: Parameters<typeof useDAIAlignment>[0]) => renderHook(useDAIAlignment, { initialProps: props });

beforeEach(() => jest.mocked(loadStoredV1Sample).mockResolvedValue(reference));

test('the same file at another length is mapped, by the length that the player knows now', async () => {
  const { result, rerender } = render(playing);
  expect(result.current).toEqual({ alignment: null, status: 'detecting' });
  // The size equals the reference's, but 1805 and 1800 seconds differ. So there is a duration to
  // map, and the status is "done" instead of "not-needed".
  (await findWait('s1'))(4800);
  await waitFor(() => expect(result.current.status).toBe('done'));
  // The duration is not part of the run's key. The finished result only gets the new length while
  // rendering, and the single load below shows that no second run began.
  rerender({ ...playing, duration: 1810 });
  expect(result.current.alignment).toMatchObject({ result: { playingDuration: 1810, transcribedDuration: 1800 } });
  expect(loadStoredV1Sample).toHaveBeenCalledTimes(1);
});

test('what an earlier session finds out late is not taken for the new one’s', async () => {
  const { result, rerender } = render({ ...playing, session: session('old') });
  const endOldWait = await findWait('old');
  rerender({ ...playing, session: session('new') });
  // This size would match, but the rerender has already ended the old run, so its result is
  // dropped.
  endOldWait(4800);
  // The new file differs, and there is no waveform that shows where.
  (await findWait('new'))(9600);
  expect(result.current.status).toBe('detecting');
  // The first answer did not settle the new session: the detection waits once more, and its result
  // comes only after this second wait.
  (await findWait('new'))(9600);
  await waitFor(() => expect(result.current).toEqual({ alignment: null, status: 'unavailable' }));
});

// Each change leaves the hook without a key, so its effect returns before it starts a detection.
// The status comes from the props alone.
test.each([
  [{ enabled: false }, 'not-needed'],
  [{ blocked: true }, 'unavailable'],
  [{ session: null }, 'unavailable'],
])('with %j the alignment is %s, and nothing runs', (change, status) => {
  // Calls from earlier tests could otherwise still be counted.
  jest.mocked(loadStoredV1Sample).mockClear();
  expect(render({ ...playing, ...change }).result.current).toEqual({ alignment: null, status });
  expect(loadStoredV1Sample).not.toHaveBeenCalled();
});

test('screens see how far the detection is, and nothing once it is given up', async () => {
  const progress = renderHook(useDAIDetectionProgress);
  const detection = render({
    ...playing,
    cache: {
      ...cache,
      // Reports half of the file at once. The wait for the complete file never ends, so the
      // detection is still running when its progress is read.
      waitForPlaybackCache: async (_session, _signal, complete, onStatus) => {
        const status = { cachedBytes: 4800, complete, failed: false, totalBytes: 9600 };
        onStatus?.(status);
        return complete ? new Promise(() => {}) : status;
      },
    },
  });
  await waitFor(() => expect(progress.result.current).toBe(0.31));
  // The progress lives outside the hook, so it has to be set back to 0 when the hook goes away.
  detection.unmount();
  await waitFor(() => expect(progress.result.current).toBe(0));
});
