import { createRef, useState } from 'react';
import type { View } from 'react-native';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import type { PlayerMediaSlot } from '../shell/media/mediaSlot';

export type MediaSlotMeasure = ReturnType<typeof createMediaSlotMeasure>;

/** Tells the shell where to draw the cover or video. */
export function useMediaSlotMeasure(onMeasure: (slot: PlayerMediaSlot) => void): MediaSlotMeasure {
  const latest = useSameFunctions({ onMeasure });
  const [measure] = useState(() => createMediaSlotMeasure(latest.onMeasure));
  return measure;
}

function createMediaSlotMeasure(onMeasure: (slot: PlayerMediaSlot) => void) {
  const slot = createRef<View>();
  const body = createRef<View>();

  /** Reads the layout immediately. Called in a layout effect, it moves the picture in the same frame as the content. */
  const measure = () => {
    const content = body.current?.parentElement;
    if (!slot.current || !content) return;
    // Both scroll together, so the difference between them does not depend on the scroll offset.
    const [inner, outer] = [slot.current.getBoundingClientRect(), content.getBoundingClientRect()];
    // The whole player shrinks a little under a finger.
    const scale = outer.width / content.clientWidth || 1;
    onMeasure({
      x: (inner.x - outer.x) / scale,
      y: (inner.y - outer.y) / scale,
      width: inner.width / scale,
      height: inner.height / scale,
    });
  };
  return {
    slot: { ref: slot, onLayout: measure },
    body: { ref: body, onLayout: measure },
    measure,
  };
}
