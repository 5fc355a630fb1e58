import { useInsertionEffect, useState, type RefObject } from 'react';
import type { FlashListRef } from '@shopify/flash-list';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { createEndFollower } from './createEndFollower';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/**
 * Binds a follower to a list, whose end the composer and the keyboard cover. `hasEnd` is false as long as the list shows
 * something that is read from its top.
 */
export function useEndFollower<Row>(list: RefObject<FlashListRef<Row> | null>, hasEnd: boolean) {
  const [isOffered, setOffered] = useState(false);
  const [{ follower, handlers, setCovered }] = useState(() => {
    const follower = createEndFollower({
      onOffer: setOffered,
      scrollToEnd: (options) => list.current?.getNativeScrollRef()?.scrollToEnd(options),
    });
    // The sheet keeps this space free below the content. Scroll events count it as content, layout events don't.
    let covered = 0;
    const move = ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) =>
      follower.handleScroll({
        offset: contentOffset.y,
        contentHeight: contentSize.height,
        visibleHeight: layoutMeasurement.height,
      });
    const handlers = {
      onContentSizeChange: (_width: number, height: number) => follower.handleSize({ contentHeight: height + covered }),
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
        follower.handleSize({ visibleHeight: layout.height }),
      onMomentumScrollEnd: (event: ScrollEvent) => {
        // Scroll events come at intervals. The last place may be missing.
        move(event);
        follower.handleRest();
      },
      onScroll: move,
      onScrollBeginDrag: follower.handleTouchStart,
      onScrollEndDrag: follower.handleTouchEnd,
    };
    const setCovered = (height: number) => {
      covered = height;
      follower.keepUp();
    };
    return { follower, handlers, setCovered };
  });
  // Before the effects of the list, which then scrolls.
  useInsertionEffect(() => follower.setHasEnd(hasEnd), [follower, hasEnd]);
  return { follower, handlers, isOffered, setCovered };
}
