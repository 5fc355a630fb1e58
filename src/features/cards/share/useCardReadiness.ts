import { useEffect, useEffectEvent, useState } from 'react';

/** The longest that a card waits for its cover. */
const SHARE_CARD_COVER_TIMEOUT = 2000;

type CoverState = 'loading' | 'ready' | 'failed';
type BrandMark = 'mark' | 'wordmark';

/** A card is ready for its picture when all its images have loaded or failed. A late cover is left out. */
export function useCardReadiness(hasCover: boolean, onReadyChange: (ready: boolean) => void) {
  const [coverState, setCoverState] = useState<CoverState>(hasCover ? 'loading' : 'failed');
  const [isOverdue, setIsOverdue] = useState(false);
  const [settledMarks, setSettledMarks] = useState<readonly BrandMark[]>([]);
  const isCoverSettled = isOverdue || coverState !== 'loading';
  const isReady = isCoverSettled && settledMarks.length === 2;

  useEffect(() => {
    if (isCoverSettled) return;
    const timer = setTimeout(() => setIsOverdue(true), SHARE_CARD_COVER_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isCoverSettled]);

  const report = useEffectEvent(onReadyChange);
  useEffect(() => report(isReady), [isReady]);

  /** Called for each mark that has loaded or failed. */
  const settleMark = (mark: BrandMark) => setSettledMarks((marks) => (marks.includes(mark) ? marks : [...marks, mark]));

  const showsCover = coverState === 'ready' || (coverState === 'loading' && !isOverdue);
  return { showsCover, setCoverState, settleMark };
}
