import { useClipLook } from '@/features/player/controls/usePlaybackLook';
import { getCurrentClipId } from '@/playback/clipReviewSession';
import { usePlayerCommands, usePlayerSelector } from '@/playback/player/usePlayer';

export type ReviewPlayer = ReturnType<typeof useReviewPlayer>;

/** All that the review shows of the player. Doesn't render while the clip plays. */
export function useReviewPlayer() {
  const { clipReviewBusy, current } = usePlayerCommands();
  const session = usePlayerSelector(({ clipReview }) => clipReview);
  const metadata = usePlayerSelector(({ clipReviewMetadata }) => clipReviewMetadata);
  const error = usePlayerSelector(({ clipReviewError }) => clipReviewError);
  const rate = usePlayerSelector((player) => player.rate);
  const isLoading = usePlayerSelector(({ status }) => status.loading);
  const isPlaying = usePlayerSelector(({ status }) => status.playing);
  const duration = usePlayerSelector(({ status }) => status.duration);

  const clipId = getCurrentClipId(session);
  const item = clipId !== null && current?.owner === 'clip' && current.clipId === clipId ? current : null;
  const busy = clipReviewBusy || (item !== null && isLoading);
  return {
    session,
    metadata,
    error,
    /** The player's item if it is the clip that the review shows, else null. */
    item,
    /** Rate and kind of whatever the player has: the speed sheet changes that. */
    rate,
    mediaType: current?.mediaType,
    /** The player is loading a clip. Until then it ignores commands. */
    busy,
    /** What the controls show. */
    look: useClipLook({ loading: busy, playing: item !== null && isPlaying }),
    duration: item === null ? 0 : duration > 0 ? duration : (item.duration ?? 0),
  };
}
