import { useMemo, useState } from 'react';
import { useAnimatedReaction, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { PlayerChapter } from '../content/playerChapters';

/** The chapter that a finger on the seek bar points at, or null. Renders when the finger enters another chapter. */
export function usePreviewedChapter(
  chapters: readonly PlayerChapter[],
  preview: SharedValue<number | null>,
): PlayerChapter | null {
  const [index, setIndex] = useState(-1);
  const starts = useMemo(() => chapters.map(({ start }) => start), [chapters]);
  useAnimatedReaction(
    () => findPreviewedChapter(starts, preview.get()),
    (current, previous) => {
      if (current !== previous) scheduleOnRN(setIndex, current);
    },
  );
  return chapters[index] ?? null;
}

function findPreviewedChapter(starts: readonly number[], previewTime: number | null): number {
  'worklet';
  if (previewTime === null || starts.length === 0) return -1;
  let index = 0;
  while (index + 1 < starts.length && starts[index + 1]! <= previewTime) index++;
  return index;
}
