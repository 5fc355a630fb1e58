import { systemClock, type Clock } from '@/core/clock';
import { throwIfCancelled } from '../waveform/cancellation';
import type { DetectionCache, PlaybackCacheSession, PlaybackCacheStatus } from '../waveform/detectionCache';
import type { PlaybackAudioCache } from './playbackAudioCache';

const POLL_MS = 500;

/** Waits until a session has the whole file. If only the size is needed, waits until that is known. */
export async function waitForPlaybackCache(
  cache: Pick<PlaybackAudioCache, 'status'>,
  session: PlaybackCacheSession,
  signal: AbortSignal,
  complete: boolean,
  onStatus?: (status: PlaybackCacheStatus) => void,
  clock: Clock = systemClock,
): Promise<PlaybackCacheStatus> {
  for (;;) {
    throwIfCancelled(signal);
    const status = cache.status(session);
    if (status.failed) throw new Error('Playback cache failed');
    onStatus?.(status);
    if (complete ? status.complete : status.totalBytes !== undefined) return status;
    await pause(clock, signal);
  }
}

/** Ends early when the signal does. */
function pause(clock: Clock, signal: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      cancel();
      signal.removeEventListener('abort', finish);
      resolve();
    };
    const cancel = clock.after(POLL_MS, finish);
    signal.addEventListener('abort', finish);
  });
}

/** The playback cache as ad detection uses it. */
export const createDetectionCache = (cache: PlaybackAudioCache): DetectionCache => ({
  setComplete: cache.setComplete,
  waveform: cache.waveform,
  waitForPlaybackCache: (...wait) => waitForPlaybackCache(cache, ...wait),
});
