/*
 * Wraps the native pager for an owner that both moves it and listens to it. The scroll position
 * goes straight into the shared value `position`, without rendering. Page choices take a narrower
 * path: a drag sets `isSwiping`, and the next selected page is reported and clears it. `setPage`
 * clears it as well, so the owner doesn't hear its own moves back.
 */
import { forwardRef, useImperativeHandle, useRef, type Ref } from 'react';
import PagerView from 'react-native-pager-view';
import Animated, { useEvent } from 'react-native-reanimated';
import type { PagerHandle, PagerProps } from './Pager.types';
const AnimatedPagerView = Animated.createAnimatedComponent(PagerView);

export const Pager = forwardRef(function Pager(
  { initialPage, position, onPageSelected, onDragStart, scrollEnabled = true, style, testID, children }: PagerProps,
  ref: Ref<PagerHandle>,
) {
  const pager = useRef<PagerView>(null);
  // Android reports every new page, and those that `setPage` asked for may come after the listener's next choice.
  const isSwiping = useRef(false);
  useImperativeHandle(
    ref,
    () => ({
      setPage: (index, animated) => {
        isSwiping.current = false;
        if (animated) pager.current?.setPage(index);
        else pager.current?.setPageWithoutAnimation(index);
      },
    }),
    [],
  );
  const onPageScroll = useEvent<{ position: number; offset: number }>(
    (event) => {
      'worklet';
      // A fractional page: halfway between pages 1 and 2, 1 + 0.5 gives 1.5.
      position.value = event.position + event.offset;
    },
    ['onPageScroll'],
  );
  return (
    <AnimatedPagerView
      ref={pager}
      testID={testID}
      style={style}
      initialPage={initialPage}
      scrollEnabled={scrollEnabled}
      onPageScroll={onPageScroll as any}
      onPageSelected={(event: any) => {
        if (!isSwiping.current) return;
        isSwiping.current = false;
        onPageSelected(event.nativeEvent.position);
      }}
      onPageScrollStateChanged={(event: any) => {
        // Settling and idle leave the flag alone, since the selection may arrive after the finger
        // has lifted.
        if (event.nativeEvent.pageScrollState !== 'dragging') return;
        isSwiping.current = true;
        onDragStart?.();
      }}
    >
      {children}
    </AnimatedPagerView>
  );
});
