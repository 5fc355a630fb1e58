import { useCallback, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import type { FlashListRef } from '@shopify/flash-list';
import { useAnimatedScrollHandler, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { getListPlace, returnToPlace, type ListMemory } from './listPlace';

export type ListScrollOptions = {
  /** The offset, for parts that move with the content. */
  scrollY?: SharedValue<number>;
  /** A worklet that gets each offset, such as `applyScrollOffset` of a collapsing header. */
  onScrollOffset?: (offset: number) => void;
  /** Where the list opens, if not at its top: below a header that begins collapsed. New rows show there, too. */
  startOffset?: number;
  /** When this text changes, the list scrolls to its start. It should name tab, filters and search. */
  resetKey?: string;
  /** Restores the place where the list was left. Later changes of this option are ignored. */
  memory?: ListMemory;
};

/**
 * Updates what depends on the offset, restores the remembered place, and scrolls to the top when `resetKey` changes.
 */
export function useListScroll<Row>(
  list: RefObject<FlashListRef<Row> | null>,
  { scrollY, onScrollOffset, startOffset = 0, resetKey, memory, topInset }: ListScrollOptions & { topInset: number },
) {
  const [isAtTop, setAtTop] = useState(true);
  const [drawnKey, setDrawnKey] = useState(resetKey);
  if (drawnKey !== resetKey) {
    setDrawnKey(resetKey);
    // With the new rows, not after them. Otherwise the list follows the row that was in sight.
    setAtTop(true);
  }
  const wasAtTop = useSharedValue(true);
  const lastOffset = useSharedValue(startOffset);
  const [contentOffset] = useState(startOffset > 0 ? { x: 0, y: startOffset } : undefined);
  const report = useCallback(
    (offset: number) => {
      'worklet';
      lastOffset.set(offset);
      scrollY?.set(offset);
      onScrollOffset?.(offset);
      const isNowAtTop = offset < startOffset + 1;
      if (isNowAtTop === wasAtTop.get()) return;
      wasAtTop.set(isNowAtTop);
      scheduleOnRN(setAtTop, isNowAtTop);
    },
    [lastOffset, onScrollOffset, scrollY, startOffset, wasAtTop],
  );
  const onScroll = useAnimatedScrollHandler((event) => report(Math.max(0, event.contentOffset.y)), [report]);

  const [mountMemory] = useState(memory);
  const placeToReturnTo = useRef(mountMemory?.read() ?? null);

  /** Call it after the list has laid out its rows and before they are painted. */
  const restore = () => {
    const place = placeToReturnTo.current;
    if (!place || !list.current?.props.data?.length) return;
    placeToReturnTo.current = null;
    // If the list is now too short to scroll, it sends no scroll event. Report the offset, or its header stays folded.
    void returnToPlace(list.current, place).then((offset) => scheduleOnUI(report, offset));
  };

  useLayoutEffect(() => {
    const left = list.current;
    return () => {
      // If the list is left before its rows have loaded, keep the old place.
      if (left && !placeToReturnTo.current) mountMemory?.keep(getListPlace(left));
    };
  }, [list, mountMemory]);

  const shownKey = useRef(resetKey);
  useLayoutEffect(() => {
    if (shownKey.current === resetKey) return;
    shownKey.current = resetKey;
    placeToReturnTo.current = null;
    list.current?.scrollToOffset({ offset: startOffset, animated: false });
    scheduleOnUI(report, startOffset);
  }, [list, report, resetKey, startOffset]);

  const shownInset = useRef(topInset);
  useLayoutEffect(() => {
    const change = topInset - shownInset.current;
    shownInset.current = topInset;
    if (change === 0 || lastOffset.get() === 0) return;
    // If the list is scrolled, its rows stay in place and its header stays folded.
    const isAtStart = startOffset > 0 && isAtTop;
    const moved = isAtStart ? startOffset : Math.max(0, lastOffset.get() + change);
    list.current?.scrollToOffset({ offset: moved, animated: false });
    scheduleOnUI(report, moved);
  }, [isAtTop, lastOffset, list, report, startOffset, topInset]);

  return { contentOffset, isAtTop, onScroll, restore };
}
