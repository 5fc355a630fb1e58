import type { GestureResponderEvent } from 'react-native';
import type { SheetScroller } from './NativeSheet';

/** The part of a scrolling view that phone and browser have in common. */
type ScrollingNode = { scrollTop: number; contains: (node: unknown) => boolean };
type Scroller = ScrollingNode & { getNativeScrollRef?: () => ScrollingNode | null };

/** Whether a touch begins in content that is scrolled away from its top. */
export function beginsInScrolledContent(scroller: SheetScroller, { target }: GestureResponderEvent): boolean {
  const known = scroller as unknown as Scroller | null;
  const node = known?.getNativeScrollRef?.() ?? known;
  return node != null && node.scrollTop > 0 && node.contains(target);
}
