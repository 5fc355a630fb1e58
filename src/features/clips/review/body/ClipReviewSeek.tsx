import { PlaybackSeekBar } from '@/features/player/seek/PlaybackSeekBar';
import { usePlaybackSeek } from '@/features/player/seek/usePlaybackSeek';
import { usePlaybackTime } from '@/features/player/seek/usePlaybackTime';
import { getCurrentClipId } from '@/playback/clipReviewSession';
import type { PlayerValues } from '@/playback/player/playerValues';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { ReviewedClip } from '../reviewedClip';
import type { ReviewPlayer } from '../useReviewPlayer';

/** The place in the clip. It stands at 0 until the player has this clip. */
export function ClipReviewSeek({ clip, review }: { clip: ReviewedClip; review: ReviewPlayer }) {
  const { seekBy, seekTo } = usePlayerCommands();
  const { busy, duration, item, look } = review;
  const seek = usePlaybackSeek({
    currentTime: usePlaybackTime(getClipTime),
    disabled: look.loading || item === null || duration === 0,
    // While the clip loads, show the length that is already known.
    duration: duration || (busy ? clip.length : 0),
    seekBy,
    seekTo,
  });
  return <PlaybackSeekBar seek={seek} testID="clip-review-seek" />;
}

function getClipTime({ readValue }: PlayerValues): number | null {
  const { clipReview, current, status } = readValue();
  if (!clipReview) return null; // ended: the sheet is closing
  const isShown = current?.owner === 'clip' && current.clipId === getCurrentClipId(clipReview);
  return isShown ? status.currentTime : 0;
}
