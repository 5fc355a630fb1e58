import { clampPlaybackTime } from '@/playback/playbackItem';

/** Presses that follow within this time add up. */
const BURST_MS = 1000;

export type KeyboardSeek = { target: number; at: number };

/**
 * Where a key leads. Quick presses count on from the last target: the player may not have reported the first one yet.
 */
export function getKeyboardSeek(
  last: KeyboardSeek | null,
  step: number,
  player: { currentTime: number; duration: number },
  now: number,
): KeyboardSeek {
  const from = last && now - last.at < BURST_MS ? last.target : player.currentTime;
  return { target: clampPlaybackTime(from + step, player.duration), at: now };
}
