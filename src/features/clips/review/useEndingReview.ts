import { useState } from 'react';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useReviewPlayer, type ReviewPlayer } from './useReviewPlayer';

/**
 * The review as the sheet shows it. The player forgets an ended review at once; the sheet keeps it until the episode
 * from before is back, and then closes.
 */
export function useEndingReview(closeSheet: () => void) {
  const { endClipReview } = usePlayerCommands();
  const live = useReviewPlayer();
  const [ended, setEnded] = useState<ReviewPlayer | null>(null);
  const end = async () => {
    setEnded({ ...live, busy: true });
    try {
      await endClipReview();
      closeSheet();
    } catch {
      setEnded(null); // the review is over: the sheet says so and can be closed
    }
  };
  return { end: () => void end(), review: ended ?? live };
}
