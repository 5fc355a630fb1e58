import { getCurrentClipId, type ClipReviewSession } from '../clipReviewSession';
import { clampPlaybackTime } from '../playbackItem';
import { getItemDuration, getItemPosition } from '../player/itemPosition';
import type { PlayerState } from '../player/playerState';

/**
 * Whether "next", "previous" and the speed act on the review. A shared clip belongs to no review and has no `clipId`.
 * Unlike `isReviewPlaying`, this stays true while the review's next clip is looked up.
 */
export function isClipOfReview({ clipReview, current }: PlayerState): boolean {
  return clipReview !== null && current?.owner === 'clip' && current.clipId !== null;
}

/** The current clip of the review is loaded. A review can also wait while an episode or a shared clip plays. */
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
