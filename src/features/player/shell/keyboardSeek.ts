import { clampPlaybackTime } from '@/playback/playbackItem';
import type { PlaybackStatus } from '@/playback/playbackStatus';

/** Presses that follow within this time add up. */
const BURST_MS = 1000;

type SoughtItem = Pick<PlaybackStatus, 'currentTime' | 'duration' | 'loading'> & { itemId: string };
export type KeyboardSeek = { itemId: string; target: number; at: number };

/**
 * Where a key leads; null when it does nothing. Quick presses count on from the last target: the player may not have
 * reported the first one yet. A player that loads takes no keys, but for those that follow the one it loads for.
 */
export function getKeyboardSeek(
  last: KeyboardSeek | null,
  step: number,
  { currentTime, duration, itemId, loading }: SoughtItem,
  now: number,
): KeyboardSeek | null {
  const isBurst = last?.itemId === itemId && now - last.at < BURST_MS;
  if (loading && !isBurst) return null;
  return { itemId, target: clampPlaybackTime((isBurst ? last.target : currentTime) + step, duration), at: now };
}
