import type { Clock } from '@/core/clock';
import type { PositionAnchor, ReadingPlaces } from './readingPosition';

export type PlaceSaver = ReturnType<typeof createPlaceSaver>;

/** Writes where the reader is, once they rest. Until `arm` it writes nothing: merely opening a page changes no place. */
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
