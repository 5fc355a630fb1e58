import { createRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import type { PlayerMediaSlot } from '../shell/mediaSlot';
import { useLatestCallbacks } from '@/ui/useLatestCallbacks';

export type MediaSlotMeasure = ReturnType<typeof createMediaSlotMeasure>;

/** Tells the shell where its picture belongs. */
export function useMediaSlotMeasure(onMeasure: (slot: PlayerMediaSlot) => void): MediaSlotMeasure {
  const latest = useLatestCallbacks({ onMeasure });
  const [measure] = useState(() => createMediaSlotMeasure(latest.onMeasure));
  return measure;
}

/**
 * Slot and body lie in the same scrolling content, so that what is measured between them doesn't know how far it has
 * been scrolled.
 */
function createMediaSlotMeasure(onMeasure: (slot: PlayerMediaSlot) => void) {
  const slot = createRef<View>();
  const body = createRef<View>();
  let bodyPlace = { x: 0, y: 0 };
  let frame = 0;

  const measure = () => {
    cancelAnimationFrame(frame);
    // A frame later everything around the slot has found its place too.
    frame = requestAnimationFrame(() => {
      if (!body.current) return;
      slot.current?.measureLayout(body.current, (x, y, width, height) =>
        onMeasure({ x: x + bodyPlace.x, y: y + bodyPlace.y, width, height }),
      );
    });
  };
  return {
    slot: { ref: slot, onLayout: measure },
    body: {
      ref: body,
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        bodyPlace = { x: layout.x, y: layout.y };
        measure();
      },
    },
  };
}
