import type { ClipReviewSession } from '@/playback/clipReviewSession';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { ReviewPlayer } from '../useReviewPlayer';

export type ReviewCommands = ReturnType<typeof useReviewCommands>;

/** What the review's buttons do. */
export function useReviewCommands({ busy, item }: ReviewPlayer, { currentIndex }: ClipReviewSession) {
  const { selectClipReviewItem, setClipAutoplayNext, toggle } = usePlayerCommands();
  const select = (index: number) => void selectClipReviewItem(index).catch(() => {}); // shown as the review's error
  return {
    select,
    setAutoplay: setClipAutoplayNext,
    toggle() {
      if (busy) return;
      if (item) toggle();
      else select(currentIndex);
    },
  };
}
