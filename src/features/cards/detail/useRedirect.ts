import { useEffect } from 'react';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useWhenHere } from '@/ui/tasks/useWhenHere';
import type { DetailAccessFailure } from './accessFailure';

/** Replaces a detail page whose record has moved. `open` gets the number of the new one. */
export function useRedirect(failure: DetailAccessFailure | null, open: (seq: number) => void): void {
  const whenHere = useWhenHere();
  const { openLatest } = useSameFunctions({ openLatest: open });
  const seq = failure?.kind === 'redirect' ? failure.redirectSeq : null;
  useEffect(() => {
    if (seq !== null) whenHere(() => openLatest(seq));
  }, [openLatest, seq, whenHere]);
}
