import { useCallback } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useAnimatedStyle, useDerivedValue, useSharedValue, type SharedValue } from 'react-native-reanimated';

/** Less than the line with a speaker's name, which would otherwise shine through beside the tools. */
const FADE_IN_DISTANCE = 16;

/**
 * The line on which tools and chapter pill stand: below the header of the list, up with the text, and then fixed at
 * `topInset`, or lower while a header above the page reaches further down.
 */
export function useFloatingRail(
  listTop: number,
  topInset: number,
  /** Distance from the lower edge of the list's header up to the line. */
  lift: number,
  floatingTopInset: SharedValue<number> | undefined,
) {
  const scrollOffset = useSharedValue(0);
  const anchor = useSharedValue(0);
  /** 0 until the list's header is laid out, then 1. It is the opacity of the tools. */
  const ready = useSharedValue(0);

  const onHeaderLayout = useCallback(
    ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      anchor.set(listTop + layout.y + layout.height - lift);
      ready.set(1);
    },
    [anchor, lift, listTop, ready],
  );
  const line = useDerivedValue(() => anchor.get() - scrollOffset.get());
  const highest = useDerivedValue(() => floatingTopInset?.get() ?? topInset);
  const ridingStyle = useAnimatedStyle(() => ({
    opacity: ready.get(),
    transform: [{ translateY: Math.max(highest.get(), line.get()) }],
  }));
  /** For `TextCover`, which shows only while text passes below the tools. */
  const coverStyle = useAnimatedStyle(() => ({
    opacity: Math.min(1, Math.max(0, (highest.get() - line.get()) / FADE_IN_DISTANCE)),
    transform: [{ translateY: highest.get() }],
  }));
  const standingStyle = useAnimatedStyle(() => ({ opacity: ready.get() }));
  const getTop = () => Math.max(highest.get(), line.get());
  return { coverStyle, getTop, highest, line, onHeaderLayout, ridingStyle, scrollOffset, standingStyle };
}
