import { isDAIAlignmentReasonable, parseDAIAlignment, type DAIAlignment } from '@/core/content/timeMapping';
import { alignWaveforms } from './alignWaveforms';
import type { DetectionCache, PlaybackCacheSession, PlaybackWaveform } from './detectionCache';
import { createDAIProgressReporter } from './detectionProgress';
import { loadStoredV1Sample } from './loadStoredSample';
import { assertValidReferenceMeta, type ReferenceSample } from './referenceSample';
import { buildExactSizeMatchAlignment } from './sizeMatch';

export type DetectionRun = {
  cache: DetectionCache;
  session: PlaybackCacheSession;
  episodeId: string;
  /** The player's duration in seconds, 0 while it has none. */
  duration: number;
  signal: AbortSignal;
  /** Called with numbers from 0 to 1. */
  onProgress?: (progress: number) => void;
};

/**
 * Compares the audio that plays with the audio that was transcribed. Null when the service has nothing to compare
 * with, or when the run was cancelled; every failure rejects.
 */
export async function detectDAIAlignment(run: DetectionRun): Promise<DAIAlignment | null> {
  const { cache, session, episodeId, duration, signal, onProgress } = run;
  const report = createDAIProgressReporter(onProgress);
  const reference = await loadStoredV1Sample(episodeId, signal);
  if (!reference || signal.aborted) return null;
  const { referenceDuration, referenceSize } = assertValidReferenceMeta(reference);

  const { totalBytes } = await cache.waitForPlaybackCache(session, signal, false);
  if (totalBytes === referenceSize) return buildExactSizeMatchAlignment(duration, referenceDuration);
  if (signal.aborted) return null;

  // Only detection needs the whole file. When it ends, no more data is fetched than playback needs.
  const stopFetching = () => cache.setComplete(session, false);
  signal.addEventListener('abort', stopFetching);
  try {
    cache.setComplete(session, true);
    const complete = await cache.waitForPlaybackCache(session, signal, true, (status) => {
      if (status.totalBytes) report('download', status.cachedBytes / status.totalBytes);
    });
    if (!complete.totalBytes) throw new Error('Incomplete playback cache');

    report('sample', 0.4);
    const waveform = await cache.waveform(session);
    if (signal.aborted) return null;
    report('sample', 1);
    return await alignAndValidateDAI({
      duration,
      waveform,
      playingBytes: complete.totalBytes,
      reference,
      signal,
      onDetectProgress: (fraction) => report('detect', fraction),
    });
  } finally {
    signal.removeEventListener('abort', stopFetching);
    stopFetching();
  }
}

async function alignAndValidateDAI({
  duration,
  waveform,
  playingBytes,
  reference,
  signal,
  onDetectProgress,
}: {
  duration: number;
  waveform: PlaybackWaveform;
  playingBytes: number;
  reference: ReferenceSample;
  signal: AbortSignal;
  onDetectProgress: (fraction: number) => void;
}): Promise<DAIAlignment | null> {
  if (waveform.samples.length === 0 || !(waveform.duration > 0) || !Number.isFinite(waveform.duration)) {
    throw new Error('Invalid playback waveform duration');
  }
  const playingDuration = duration > 0 ? duration : waveform.duration;
  const alignment = await alignWaveforms({
    playing: waveform.samples,
    transcribed: reference.samples,
    playingBytes,
    transcribedBytes: reference.meta.bytes,
    playingDuration,
    transcribedDuration: reference.meta.duration,
    signal,
    onProgress: (percent) => onDetectProgress((percent - 20) / 75),
  });
  if (signal.aborted) return null;
  const safe = parseDAIAlignment(alignment);
  if (!safe || !isDAIAlignmentReasonable(safe, playingDuration)) throw new Error('Unsafe DAI alignment result');
  return safe;
}
