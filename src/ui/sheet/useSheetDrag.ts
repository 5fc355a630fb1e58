import { useCallback, useState, type RefObject } from 'react';
import { Platform, type GestureResponderEvent } from 'react-native';
import type { SheetScroller } from './NativeSheet';

/**
 * Whether the sheet follows the finger. It doesn't while its content has locked it.
 *
 * A stroke that begins in scrolled content scrolls it back to the top, and only the next one moves the sheet. On a phone,
 * our patch of the sheet's library sees to that: the script hears too late of a touch. In a browser, this hook does.
 */
export function useSheetDrag(givenScroller?: RefObject<SheetScroller>) {
  const [isLocked, lock] = useState(false);
  const [ownScroller, setOwnScroller] = useState<RefObject<SheetScroller>>({ current: null });
  const scroller = givenScroller ?? ownScroller;
  const setScroller = useCallback((current: SheetScroller) => setOwnScroller({ current }), []);
  const [isScrollingBack, setScrollingBack] = useState(false);

  return {
    isDraggable: !isLocked && !isScrollingBack,
    lock,
    /** The scroll view that shares its drags with the sheet. */
    scroller,
    setScroller,
    /** For the view around the content. */
    touchProps: Platform.OS === 'web' && {
      ...(isScrollingBack && NO_DRAG_IN_BROWSER),
      onTouchEnd: () => setScrollingBack(false),
      onTouchStart: (event: GestureResponderEvent) =>
        setScrollingBack(beginsInScrolledContent(scroller.current, event)),
    },
  };
}

const NO_DRAG_IN_BROWSER = { dataSet: { vaulNoDrag: true } };

/** The part of a scrolling element that is needed here. */
type ScrollingNode = { scrollTop: number; contains: (node: unknown) => boolean };
type Scroller = ScrollingNode & { getNativeScrollRef?: () => ScrollingNode | null };

function beginsInScrolledContent(scroller: SheetScroller, { target }: GestureResponderEvent): boolean {
  const known = scroller as unknown as Scroller | null;
  const node = known?.getNativeScrollRef?.() ?? known;
  return node != null && node.scrollTop > 0 && node.contains(target);
}
