import { useMemo } from 'react';
import { useDerivedValue, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { EASE_IN_OUT, EASE_OUT, useGlide } from './useGlide';

type ExpansionOptions = {
  isActive: boolean;
  isMiniVideoVisible: boolean;
  rowWidth: number;
  /** How far the clip review's player has come in beside the row, 0 to 1, and what the row then gives up. */
  clipReviewProgress: SharedValue<number>;
  clipReviewOffset: number;
  targetBottom: number;
};

export type Expansion = ReturnType<typeof useExpansion>;

/** All animated values of the player. Finger and shell write the same values, and the last one wins. */
export function useExpansion(options: ExpansionOptions) {
  const { clipReviewOffset, clipReviewProgress, isActive, isMiniVideoVisible, rowWidth, targetBottom } = options;
  const progress = useGlide(isActive ? 1 : 0, EASE_IN_OUT);
  const bottom = useGlide(targetBottom, EASE_OUT);
  const videoReveal = useGlide(isMiniVideoVisible ? 1 : 0, EASE_IN_OUT);
  const collapsedWidth = useDerivedValue(() => Math.max(0, rowWidth - clipReviewOffset * clipReviewProgress.get()));
  const scrollOffset = useSharedValue(0);
  const press = useSharedValue(0);
  return useMemo(
    () => ({
      /** 0 is the row, 1 the open player. */
      progress,
      /** From the window's bottom edge to the row's. */
      bottom,
      /** How much of the mini video shows, 0 to 1. */
      videoReveal,
      collapsedWidth,
      /** Of the open player's content. */
      scrollOffset,
      /** 1 while a finger holds the row's title. */
      press,
    }),
    [bottom, collapsedWidth, press, progress, scrollOffset, videoReveal],
  );
}
