import { useEffect, useEffectEvent, useMemo, useState, useSyncExternalStore } from 'react';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { detectDAIAlignment } from './detectDAIAlignment';
import type { DetectionCache, PlaybackCacheSession } from './detectionCache';
import { getDetectionProgress, publishDetectionProgress, subscribeDetectionProgress } from './detectionProgress';

/**
 * "done": ads were found. "not-needed": no detection for this item, or the audio is the transcribed one. "unavailable":
 * the audio could not be compared.
 */
export type DAIStatus = 'detecting' | 'done' | 'not-needed' | 'unavailable';
type Detection = { alignment: DAIAlignment | null; status: DAIStatus };

const NOT_NEEDED: Detection = { alignment: null, status: 'not-needed' };
const UNAVAILABLE: Detection = { alignment: null, status: 'unavailable' };
const DETECTING: Detection = { alignment: null, status: 'detecting' };

/** Runs one detection for each episode and cache session, and drops it when another one plays. */
export function useDAIAlignment({
  blocked = false,
  cache,
  duration,
  enabled,
  episodeId,
  session,
}: {
  /** The host sends another file each time, so no result would stay right. */
  blocked?: boolean;
  cache: DetectionCache;
  /** The player's, in seconds; 0 when it has none. */
  duration: number;
  enabled: boolean;
  episodeId: string | null;
  session: PlaybackCacheSession | null;
}): Detection {
  const [outcome, setOutcome] = useState<(Detection & { key: string }) | null>(null);
  const key = enabled && !blocked && episodeId !== null && session ? `${episodeId}:${session.id}` : null;

  // Later changes of the duration start no new run.
  const detect = useEffectEvent((signal: AbortSignal) =>
    detectDAIAlignment({
      cache,
      session: session!,
      episodeId: episodeId!,
      duration,
      signal,
      onProgress: (progress) => {
        if (!signal.aborted) publishDetectionProgress(progress);
      },
    }),
  );
  useEffect(() => {
    if (key === null) return;
    const run = new AbortController();
    const settle = (detection: Detection) => {
      if (!run.signal.aborted) setOutcome({ ...detection, key });
    };
    publishDetectionProgress(0);
    detect(run.signal).then(
      (alignment) => settle(toDetection(alignment)),
      () => settle(UNAVAILABLE),
    );
    return () => {
      run.abort();
      publishDetectionProgress(0);
    };
  }, [key, session]);

  return useMemo(() => {
    if (!enabled) return NOT_NEEDED;
    if (blocked || !session) return UNAVAILABLE;
    if (!outcome || outcome.key !== key) return DETECTING;
    const { alignment, status } = outcome;
    return { alignment: withPlayingDuration(alignment, duration), status };
  }, [blocked, duration, enabled, key, outcome, session]);
}

function toDetection(alignment: DAIAlignment | null): Detection {
  if (!alignment) return UNAVAILABLE;
  const hasNothingToMap = alignment.type === 'DAI' && alignment.result.length === 0;
  return { alignment, status: hasNothingToMap ? 'not-needed' : 'done' };
}

/** The player learns a file's exact length only while it plays. */
function withPlayingDuration(alignment: DAIAlignment | null, duration: number): DAIAlignment | null {
  if (alignment?.type !== 'DNM' || duration <= 0) return alignment;
  return { ...alignment, result: { ...alignment.result, playingDuration: duration } };
}

/** How far the running detection is, from 0 to 0.99. */
export function useDAIDetectionProgress(): number {
  return useSyncExternalStore(subscribeDetectionProgress, getDetectionProgress, getDetectionProgress);
}
