import { useCallback, useEffect, useRef, useState } from 'react';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

const GRACE_MS = 100;
const none: ReadonlySet<number> = new Set();

/**
 * Lets the card of a deleted clip fade and fold before the list is read again. Screens wait for `animateRemoval` once
 * the service has deleted the clip, hand `finishRemoval` to the cards as `onRemoved`, and then reload.
 *
 * `clips` is the list as it is shown: a clip that has left it is no longer being removed, and may come back.
 */
export function useClipRemoval(clips: readonly { id: number }[]) {
  const { reduceMotion } = useAppMotion();
  const [removingIds, setRemovingIds] = useState(none);
  const pending = useRef(new Map<number, () => void>());

  const stillListed = [...removingIds].filter((id) => clips.some((clip) => clip.id === id));
  if (stillListed.length < removingIds.size) setRemovingIds(new Set(stillListed));

  const finishRemoval = useCallback((id: number) => pending.current.get(id)?.(), []);

  const animateRemoval = useCallback(
    (id: number): Promise<void> => {
      finishRemoval(id);
      setRemovingIds((ids) => new Set(ids).add(id));
      return new Promise((resolve) => {
        const finish = () => {
          clearTimeout(timer);
          pending.current.delete(id);
          resolve();
        };
        // A card that is scrolled out of the list never reports back.
        const timer = setTimeout(finish, reduceMotion ? 0 : motion.standard + GRACE_MS);
        pending.current.set(id, finish);
      });
    },
    [finishRemoval, reduceMotion],
  );

  useEffect(() => {
    const removals = pending.current;
    return () => removals.forEach((finish) => finish());
  }, []);

  return { animateRemoval, finishRemoval, removingIds };
}
