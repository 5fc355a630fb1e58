/*
 * Builds a pager from a horizontally scrolling row with snap points, and derives drags and page
 * choices from the row's DOM events. Scroll events update `position` and announce a drag once, and
 * `scrollend` reports the page where the row came to rest. `isOwnMove` separates moves that
 * `setPage` or a resize began from the user's, so that only the latter reach the callbacks.
 */
import { forwardRef, useEffect, useImperativeHandle, useLayoutEffect, useRef, type Ref } from 'react';
import { ScrollView, View } from 'react-native';
import type { PagerHandle, PagerProps } from './Pager.types';

/** react-native-pager-view has no browser version: a snapping row with the same events. */
export const Pager = forwardRef(function Pager(
  { initialPage, position, onPageSelected, onDragStart, scrollEnabled = true, style, testID, children }: PagerProps,
  ref: Ref<PagerHandle>,
) {
  const scroller = useRef<any>(null);
  const page = useRef(initialPage);
  const calls = useRef({ onPageSelected, onDragStart });
  // Refreshed on each render, because the DOM listeners below stay attached across renders and
  // would otherwise call outdated callbacks.
  calls.current = { onPageSelected, onDragStart };
  /** From `setPage` until the row rests or the listener takes over. */
  const isOwnMove = useRef(false);
  const scrollTo = (index: number, animated: boolean) => {
    const node: HTMLElement = scroller.current;
    // Stored before the row arrives, so a resize on the way goes to the target page, and `settled`
    // finds nothing new to report.
    page.current = index;
    isOwnMove.current = true;
    node.scroll({ left: index * node.clientWidth, behavior: animated ? 'smooth' : 'instant' });
  };
  useImperativeHandle(
    ref,
    () => ({
      setPage: (index, animated) => {
        scrollTo(index, animated);
      },
    }),
    [],
  );
  useLayoutEffect(() => {
    const node: HTMLElement = scroller.current.getScrollableNode();
    // From here on the ref holds the DOM node instead of the component, and `scrollTo` relies on
    // that.
    scroller.current = node;
    let dragging = false,
      width = 0;
    // The observer also reports once after `observe`. As `width` starts at 0, that report jumps to
    // the initial page. Later it keeps the page in place: when the width grows from 400 to 500,
    // page 2 moves from 800 to 1000.
    const resize = new ResizeObserver(() => {
      if (node.clientWidth !== width) {
        width = node.clientWidth;
        scrollTo(page.current, false);
      }
    });
    resize.observe(node);
    // A touch or a wheel turn during an animated `setPage` makes the rest of the move the user's,
    // so its result is reported.
    const takeOver = () => {
      isOwnMove.current = false;
    };
    const scroll = (event: Event) => {
      // A row without layout has width 0, and dividing by it would put NaN into `position`.
      if (event.target !== node || !node.clientWidth) return;
      position.value = node.scrollLeft / node.clientWidth;
      // `position` follows the owner's moves too, but only the first scroll event of a user's move
      // counts as the start of a drag.
      if (isOwnMove.current || dragging) return;
      dragging = true;
      calls.current.onDragStart?.();
    };
    const settled = (event: Event) => {
      if (event.target !== node || !node.clientWidth) return;
      // Rounding absorbs fractions of a pixel: 799.5 / 400 gives page 2.
      const index = Math.round(node.scrollLeft / node.clientWidth);
      if (!isOwnMove.current && index !== page.current) {
        page.current = index;
        calls.current.onPageSelected(index);
      }
      dragging = false;
      isOwnMove.current = false;
    };
    node.addEventListener('touchstart', takeOver, { passive: true });
    node.addEventListener('wheel', takeOver, { passive: true });
    node.addEventListener('scroll', scroll);
    node.addEventListener('scrollend', settled);
    return () => {
      resize.disconnect();
      node.removeEventListener('touchstart', takeOver);
      node.removeEventListener('wheel', takeOver);
      node.removeEventListener('scroll', scroll);
      node.removeEventListener('scrollend', settled);
    };
  }, [position]);
  useEffect(() => {
    position.value = initialPage;
  }, [position]); // eslint-disable-line
  const snapping = { scrollSnapType: 'x mandatory' } as object,
    aligned = {
      flex: 1,
      height: '100%',
      scrollSnapAlign: 'start',
      scrollSnapStop: 'always',
    } as object;
  return (
    <ScrollView
      ref={scroller}
      testID={testID}
      horizontal
      scrollEnabled={scrollEnabled}
      showsHorizontalScrollIndicator={false}
      style={[style, snapping]}
      contentContainerStyle={{ width: `${children.length * 100}%`, height: '100%' }}
    >
      {children.map((child) => (
        <View key={child.key} style={aligned}>
          {child}
        </View>
      ))}
    </ScrollView>
  );
});
