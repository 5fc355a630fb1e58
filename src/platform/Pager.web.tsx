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
  calls.current = { onPageSelected, onDragStart };
  const scrollTo = (index: number, animated: boolean) => {
    const node: HTMLElement = scroller.current;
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
    scroller.current = node;
    let touching = false,
      dragging = false,
      width = 0;
    const resize = new ResizeObserver(() => {
      if (node.clientWidth !== width) {
        width = node.clientWidth;
        scrollTo(page.current, false);
      }
    });
    resize.observe(node);
    const start = () => {
      touching = true;
      dragging = false;
    };
    const end = (event: TouchEvent) => {
      if (event.touches.length === 0) touching = false;
    };
    const scroll = (event: Event) => {
      if (event.target !== node || !node.clientWidth) return;
      position.value = node.scrollLeft / node.clientWidth;
      if (touching && !dragging) {
        dragging = true;
        calls.current.onDragStart?.();
      }
    };
    const settled = (event: Event) => {
      if (event.target !== node || !node.clientWidth) return;
      const index = Math.round(node.scrollLeft / node.clientWidth);
      if (index !== page.current) {
        page.current = index;
        calls.current.onPageSelected(index);
      }
    };
    node.addEventListener('touchstart', start, { passive: true });
    node.addEventListener('touchend', end);
    node.addEventListener('touchcancel', end);
    node.addEventListener('scroll', scroll);
    node.addEventListener('scrollend', settled);
    return () => {
      resize.disconnect();
      node.removeEventListener('touchstart', start);
      node.removeEventListener('touchend', end);
      node.removeEventListener('touchcancel', end);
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
