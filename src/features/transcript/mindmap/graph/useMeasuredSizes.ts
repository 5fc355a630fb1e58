import { useCallback, useEffect, useRef, useState } from 'react';
import type { Size } from '@/ui/layout/length';

const NONE: ReadonlyMap<string, Size> = new Map();

/** Collects the sizes that cards report, and updates the state at most once a frame. */
export function useMeasuredSizes(contentKey: string) {
  const [measured, setMeasured] = useState({ contentKey, sizes: NONE });
  const pending = useRef({ contentKey, sizes: new Map<string, Size>(), frame: 0 });
  useEffect(() => () => cancelAnimationFrame(pending.current.frame), []);

  const measure = useCallback(
    (nodeId: string, width: number, height: number) => {
      if (width <= 0 || height <= 0) return;
      if (pending.current.contentKey !== contentKey) {
        cancelAnimationFrame(pending.current.frame);
        pending.current = { contentKey, sizes: new Map(), frame: 0 };
      }
      const { sizes, frame } = pending.current;
      sizes.set(nodeId, { width: Math.ceil(width), height: Math.ceil(height) });
      if (frame !== 0) return;
      pending.current.frame = requestAnimationFrame(() => {
        pending.current = { contentKey, sizes: new Map(), frame: 0 };
        setMeasured((known) => {
          const before = known.contentKey === contentKey ? known.sizes : NONE;
          const hasChanged = [...sizes].some(([id, size]) => isOtherSize(before.get(id), size));
          return hasChanged ? { contentKey, sizes: new Map([...before, ...sizes]) } : known;
        });
      });
    },
    [contentKey],
  );
  return { sizes: measured.contentKey === contentKey ? measured.sizes : NONE, measure };
}

/** Ignores differences up to 1 point, which come from rounding. */
function isOtherSize(known: Size | undefined, { width, height }: Size): boolean {
  return !known || Math.abs(known.width - width) > 1 || Math.abs(known.height - height) > 1;
}
