import { getCurrentClipId, type ClipReviewSession } from '../clipReviewSession';
import { clampPlaybackTime } from '../playbackItem';
import { getItemDuration, getItemPosition } from '../player/itemPosition';
import type { PlayerState } from '../player/playerState';

/** A clip can also be heard outside a review, and a review can wait while an episode plays. */
export function isReviewPlaying({ clipReview, current }: PlayerState): boolean {
  return current?.owner === 'clip' && current.clipId !== null && current.clipId === getCurrentClipId(clipReview);
}

/**
 * The review with the current place of its clip, for storing. The published review gets the place only when the clip is
 * left, otherwise screens would render all the time.
 */
export function getReviewAtItsPlace(
  state: PlayerState,
  now: number,
  position = getItemPosition(state),
): ClipReviewSession | null {
  const { clipReview, rate } = state;
  if (!clipReview || !isReviewPlaying(state)) return clipReview;
  return { ...clipReview, position: clampPlaybackTime(position, getItemDuration(state)), rate, updatedAt: now };
}
