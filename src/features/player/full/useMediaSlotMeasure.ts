import { useEffect, useRef } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';
import type { PlayerMediaSlot } from '../shell/mediaSlot';

/**
 * Tells the shell where its picture belongs. Slot and body lie in the same scrolling content, so that what is measured
 * between them doesn't know how far it has been scrolled.
 */
export function useMediaSlotMeasure(onMeasure: (slot: PlayerMediaSlot) => void) {
  const slot = useRef<View>(null);
  const body = useRef<View>(null);
  const bodyPlace = useRef({ x: 0, y: 0 });
  const frame = useRef(0);
  useEffect(() => () => cancelAnimationFrame(frame.current), []);

  const measure = () => {
    cancelAnimationFrame(frame.current);
    frame.current = requestAnimationFrame(() => {
      if (!slot.current || !body.current) return;
      slot.current.measureLayout(body.current, (x, y, width, height) =>
        onMeasure({ x: x + bodyPlace.current.x, y: y + bodyPlace.current.y, width, height }),
      );
    });
  };
  return {
    slot: { ref: slot, onLayout: measure },
    body: {
      ref: body,
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        bodyPlace.current = { x: layout.x, y: layout.y };
        measure();
      },
    },
  };
}
