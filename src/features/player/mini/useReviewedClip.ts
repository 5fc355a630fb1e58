import { usePlayerSelector } from '@/playback/player/usePlayer';

/** The current clip of a running review. */
export function useReviewedClip() {
  const clipId = usePlayerSelector(({ clipReview }) => clipReview?.clipIds[clipReview.currentIndex] ?? null);
  const current = usePlayerSelector((player) => player.current);
  const isBusy = usePlayerSelector(({ clipReviewBusy }) => clipReviewBusy);
  const status = {
    loading: usePlayerSelector((player) => player.status.loading),
    playing: usePlayerSelector((player) => player.status.playing),
  };
  const metadata = usePlayerSelector(({ clipReviewMetadata }) => clipReviewMetadata);

  const isLoaded = clipId !== null && current?.owner === 'clip' && current.clipId === clipId;
  const cover = metadata.find(({ id }) => id === clipId)?.cover;
  return {
    imageUrl: cover || (isLoaded ? current.artworkUrl : null),
    loading: isBusy || (isLoaded && status.loading),
    playing: isLoaded && status.playing,
  };
}
