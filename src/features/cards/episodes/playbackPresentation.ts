import type { SavedPlayback } from '@/core/client/records/common';

/** The listener's saved position, as lists and pages hold it. */
export type StoredPlayback = Partial<Pick<SavedPlayback, 'time' | 'duration' | 'progress'>>;

/** What the player knows of an episode; times are -1 while it has not loaded it. */
type LivePlayback = { liveTime: number; liveDuration: number };

/** How far the listener is: live from the player while it has the episode, else as saved. */
export function getListeningProgress(
  completed: boolean,
  stored: StoredPlayback | null | undefined,
  live: LivePlayback,
) {
  const loaded = live.liveTime >= 0;
  const time = loaded ? live.liveTime : (stored?.time ?? 0);
  const isDurationKnown = loaded && live.liveDuration > 0;
  const percent = isDurationKnown ? (live.liveTime / live.liveDuration) * 100 : stored?.progress;
  const progress = Number.isFinite(percent) ? Math.min(100, Math.max(0, percent as number)) : 0;
  // A finished episode counts as "listening" only while the player has it.
  const listening = (!completed || loaded) && time > 0 && progress > 0 && progress < 100;
  return { listening, loaded, progress };
}
