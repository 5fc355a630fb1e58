import type { GestureResponderEvent } from 'react-native';
import type { SheetScroller } from './NativeSheet';

/** What phone and browser both know of a view that scrolls. */
type ScrollingNode = { scrollTop: number; contains: (node: unknown) => boolean };
type Scroller = ScrollingNode & { getNativeScrollRef?: () => ScrollingNode | null };

/** Whether a touch begins in content that does not stand at its start. */
export function beginsInScrolledContent(scroller: SheetScroller, { target }: GestureResponderEvent): boolean {
  const known = scroller as unknown as Scroller | null;
  const node = known?.getNativeScrollRef?.() ?? known;
  return node != null && node.scrollTop > 0 && node.contains(target);
}
