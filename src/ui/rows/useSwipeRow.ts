import { useCallback, useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { motion } from '../theme';
import { closeOtherSwipeableRow, forgetSwipeableRow, setOpenSwipeableRow } from './openSwipeableRow';

/** No overshoot: the row never moves past its target. */
export const SPRING = { damping: 32, mass: 1, overshootClamping: true, stiffness: 320 };

/**
 * State of one row. The finger moves it on the UI thread, its actions move it from here. `onMove` is called before each
 * move.
 */
export function useSwipeRow(onMove: () => void) {
  const [id] = useState(() => ({}));
  const [isCollapsing, setCollapsing] = useState(false);
  const translateX = useSharedValue(0);
  const rowWidth = useSharedValue(0);
  const rowHeight = useSharedValue(0);
  const leadingArmed = useSharedValue(0);
  const trailingArmed = useSharedValue(0);
  const collapse = useSharedValue(0);
  const isHeld = useSharedValue(false);

  const close = () => {
    translateX.set(withSpring(0, SPRING));
    leadingArmed.set(withTiming(0, { duration: motion.fast }));
    trailingArmed.set(withTiming(0, { duration: motion.fast }));
    forgetSwipeableRow(id);
  };

  useEffect(() => () => forgetSwipeableRow(id), [id]);

  return {
    onMove,
    isCollapsing,
    setCollapsing,
    values: { translateX, rowWidth, rowHeight, leadingArmed, trailingArmed, collapse, isHeld },
    /** After a long press, which has opened a menu or begun another drag. */
    hold: useCallback(() => isHeld.set(true), [isHeld]),
    close,
    claim: () => {
      onMove();
      closeOtherSwipeableRow(id);
    },
    markOpen: () => setOpenSwipeableRow({ id, close }),
    markClosed: () => forgetSwipeableRow(id),
    measure: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      if (isCollapsing) return;
      rowWidth.set(layout.width);
      rowHeight.set(layout.height);
    },
  };
}

export type SwipeRow = ReturnType<typeof useSwipeRow>;
