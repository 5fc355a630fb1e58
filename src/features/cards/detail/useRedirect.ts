import { useEffect } from 'react';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import { useWhenHere } from '@/ui/tasks/useWhenHere';
import type { DetailAccessFailure } from './accessFailure';

/** Replaces a detail page whose record has moved. `open` gets the number of the new one. */
export function useRedirect(failure: DetailAccessFailure | null, open: (seq: number) => void): void {
  const whenHere = useWhenHere();
  const { openLatest } = useLatestCallbacks({ openLatest: open });
  const seq = failure?.kind === 'redirect' ? failure.redirectSeq : null;
  useEffect(() => {
    if (seq !== null) whenHere(() => openLatest(seq));
  }, [openLatest, seq, whenHere]);
}
