import { useState, type RefObject } from 'react';
import type { FlashListRef } from '@shopify/flash-list';
import { Platform, type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { createEndFollower } from './createEndFollower';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** Binds the follower to a list. */
export function useEndFollower<Row>(list: RefObject<FlashListRef<Row> | null>) {
  const [isOffered, setOffered] = useState(false);
  const [{ follower, handlers, setCovered }] = useState(() => {
    const follower = createEndFollower({
      onOffer: setOffered,
      scrollToEnd: (animated) => list.current?.getNativeScrollRef()?.scrollToEnd({ animated }),
    });
    let covered = 0;
    const handlers = {
      onContentSizeChange: (_width: number, height: number) => follower.handleSize({ contentHeight: height + covered }),
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
        follower.handleSize({ visibleHeight: layout.height }),
      onMomentumScrollEnd: follower.handleRest,
      onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }: ScrollEvent) =>
        follower.handleScroll({
          offset: contentOffset.y,
          contentHeight: contentSize.height + covered,
          visibleHeight: layoutMeasurement.height,
        }),
      onScrollBeginDrag: follower.handleTouchStart,
      onScrollEndDrag: follower.handleTouchEnd,
    };
    /** A phone's list does not count the space that the sheet keeps free below the content. */
    const setCovered = (height: number) => {
      covered = Platform.OS === 'web' ? 0 : height;
      follower.handleSize({});
    };
    return { follower, handlers, setCovered };
  });
  return { follower, handlers, isOffered, setCovered };
}
