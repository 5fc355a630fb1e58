import { useCallback, useState, type RefObject } from 'react';
import { Platform, type GestureResponderEvent } from 'react-native';
import type { SheetScroller } from './NativeSheet';

/**
 * Decides whether the sheet follows the finger. It doesn't while its content has locked it, and not for a touch that
 * begins in scrolled content: one long stroke back to the top would otherwise go on and close the sheet.
 */
export function useSheetDrag(givenScroller?: RefObject<SheetScroller>) {
  const [isLocked, lock] = useState(false);
  const [isScrollingBack, setScrollingBack] = useState(false);
  const [ownScroller, setOwnScroller] = useState<RefObject<SheetScroller>>({ current: null });
  const scroller = givenScroller ?? ownScroller;
  const setScroller = useCallback((current: SheetScroller) => setOwnScroller({ current }), []);

  return {
    isDraggable: !isLocked && !isScrollingBack,
    lock,
    /** The scroll view that shares its drags with the sheet. */
    scroller,
    setScroller,
    /** For the view around the content. */
    touchProps: {
      ...(isScrollingBack && Platform.OS === 'web' && NO_DRAG_IN_BROWSER),
      onTouchEnd: () => setScrollingBack(false),
      onTouchStart: (event: GestureResponderEvent) =>
        setScrollingBack(beginsInScrolledContent(scroller.current, event)),
    },
  };
}

const NO_DRAG_IN_BROWSER = { dataSet: { vaulNoDrag: true } };

/** The part of a scrolling view that phone and browser have in common. */
type ScrollingNode = { scrollTop: number; contains: (node: unknown) => boolean };
type Scroller = ScrollingNode & { getNativeScrollRef?: () => ScrollingNode | null };

function beginsInScrolledContent(scroller: SheetScroller, { target }: GestureResponderEvent): boolean {
  const known = scroller as unknown as Scroller | null;
  const node = known?.getNativeScrollRef?.() ?? known;
  return node != null && node.scrollTop > 0 && node.contains(target);
}
