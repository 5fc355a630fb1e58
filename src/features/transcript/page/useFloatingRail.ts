import { useCallback } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';

/**
 * The line on which tools and chapter pill stand: below the header of the list, up with the text, and then fixed at
 * `topInset`, or lower while a header above the page reaches further down.
 */
export function useFloatingRail(
  listTop: number,
  topInset: number,
  /** From the lower edge of the list's header up to the line. */
  lift: number,
  floatingTopInset: SharedValue<number> | undefined,
) {
  const scrollOffset = useSharedValue(0);
  const anchor = useSharedValue(0);
  /** Nothing shows until the place is known. */
  const ready = useSharedValue(0);

  const onHeaderLayout = useCallback(
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      anchor.set(listTop + layout.y + layout.height - lift);
      ready.set(1);
    },
    [anchor, lift, listTop, ready],
  );
  const ridingStyle = useAnimatedStyle(() => {
    const fixed = floatingTopInset?.get() ?? topInset;
    return { opacity: ready.get(), transform: [{ translateY: Math.max(fixed, anchor.get() - scrollOffset.get()) }] };
  });
  const standingStyle = useAnimatedStyle(() => ({ opacity: ready.get() }));
  return { onHeaderLayout, ridingStyle, scrollOffset, standingStyle };
}
