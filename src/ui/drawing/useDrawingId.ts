import { useId } from 'react';

/** An id for a drawing's gradients. Ids belong to the whole page, so every drawing needs its own. */
export function useDrawingId(prefix: string): string {
  return `${prefix}-${useId().replace(/[^A-Za-z0-9_-]/g, '')}`;
}
