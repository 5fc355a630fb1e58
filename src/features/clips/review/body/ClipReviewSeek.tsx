import { PlaybackSeekBar } from '@/features/player/seek/PlaybackSeekBar';
import { usePlaybackSeek } from '@/features/player/seek/usePlaybackSeek';
import { usePlaybackTime } from '@/features/player/seek/usePlaybackTime';
import { getCurrentClipId } from '@/playback/clipReviewSession';
import type { PlayerValues } from '@/playback/player/playerValues';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { ReviewPlayer } from '../useReviewPlayer';

/** The place in the clip. It stands at 0 until the player has this clip. */
export function ClipReviewSeek({ review }: { review: ReviewPlayer }) {
  const { seekBy, seekTo } = usePlayerCommands();
  const seek = usePlaybackSeek({
    currentTime: usePlaybackTime(getClipTime),
    disabled: review.look.loading || review.item === null,
    duration: review.duration,
    seekBy,
    seekTo,
  });
  return <PlaybackSeekBar seek={seek} testID="clip-review-seek" />;
}

function getClipTime({ readValue }: PlayerValues): number {
  const { clipReview, current, status } = readValue();
  const isShown =
    current?.owner === 'clip' && current.clipId !== null && current.clipId === getCurrentClipId(clipReview);
  return isShown ? status.currentTime : 0;
}
