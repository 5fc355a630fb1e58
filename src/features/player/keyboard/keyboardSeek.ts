import { hasElapsed } from '@/core/clock';
import { clampPlaybackTime } from '@/playback/playbackItem';
import type { PlaybackStatus } from '@/playback/playbackStatus';

/** Presses that follow within this time add up. */
const BURST_MS = 1000;

type SoughtItem = Pick<PlaybackStatus, 'currentTime' | 'duration' | 'loading'> & { itemId: string };
export type KeyboardSeek = { itemId: string; target: number; at: number };

/**
 * The target of a key press, or null if it has no effect. Quick presses add up from the last target, since the player
 * may not have reported it yet. While the player loads, only such quick presses count.
 */
export function getKeyboardSeek(
  last: KeyboardSeek | null,
  step: number,
  { currentTime, duration, itemId, loading }: SoughtItem,
  now: number,
): KeyboardSeek | null {
  const isBurst = last?.itemId === itemId && !hasElapsed(BURST_MS, last.at, now);
  if (loading && !isBurst) return null;
  return { itemId, target: clampPlaybackTime((isBurst ? last.target : currentTime) + step, duration), at: now };
}
