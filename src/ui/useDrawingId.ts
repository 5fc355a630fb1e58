import { useId } from 'react';

/** A name for a drawing's gradients. Names are the whole page's: two drawings on one screen must never share one. */
export function useDrawingId(prefix: string): string {
  return `${prefix}-${useId().replace(/[^A-Za-z0-9_-]/g, '')}`;
}
