import type { Clock } from '@/core/clock';
import type { PositionAnchor, ReadingPlaces } from './readingPosition';

export type PlaceSaver = ReturnType<typeof createPlaceSaver>;

/** Stores the reading place after a delay. Before `arm` it stores nothing: opening a page must not change the place. */
export function createPlaceSaver(clock: Clock, places: ReadingPlaces, getAnchor: () => PositionAnchor | null) {
  let isArmed = false;
  let cancel = () => {};
  return {
    arm: () => void (isArmed = true),
    schedule(delay: number) {
      if (!isArmed) return;
      cancel();
      cancel = clock.after(delay, () => {
        const anchor = getAnchor();
        if (anchor) places.write(anchor);
      });
    },
    stop: () => cancel(),
  };
}
