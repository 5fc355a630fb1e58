// Replaces react-native-web's ScrollView (see metro.config.js). Adds what Android's has: contentOffset, snapToOffsets,
// drag and momentum events, and pull-to-refresh.
import { forwardRef, useLayoutEffect, useRef, useState, type Ref } from 'react';
import {
  ActivityIndicator,
  Keyboard,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type ScrollViewProps,
} from 'react-native';
import Host from 'react-native-web/dist/exports/ScrollView';

/**
 * The pull in pixels from which letting go refreshes. The indicator stops moving there too.
 */
const PULL = 80;
/**
 * With a refresh control, a wrapper surrounds the scroll view. Style keys that begin with one of
 * these words place the box and go to the wrapper; others, such as padding, stay inside.
 */
const outerKeys =
  /^(margin|flex|align(Self)|width|height|min|max|position|left|right|top|bottom|start|end|inset|transform|zIndex)/;

const eventOf = (node: HTMLElement) =>
  ({
    nativeEvent: {
      contentOffset: { x: node.scrollLeft, y: node.scrollTop },
      contentSize: { width: node.scrollWidth, height: node.scrollHeight },
      layoutMeasurement: { width: node.clientWidth, height: node.clientHeight },
    } as NativeScrollEvent,
  }) as any;

/**
 * Turns DOM events into Android's sequence. A touch that scrolls begins a drag, lifting the finger
 * ends it and begins the momentum, and `scrollend` ends the momentum and snaps to an offset.
 */
const ScrollView = forwardRef(function ScrollView(props: ScrollViewProps, forwarded: Ref<any>) {
  const {
    contentOffset,
    snapToOffsets,
    snapToStart,
    snapToEnd,
    refreshControl,
    keyboardDismissMode,
    onScrollBeginDrag,
    onScrollEndDrag,
    onMomentumScrollBegin,
    onMomentumScrollEnd,
    ...rest
  } = props;
  const node = useRef<HTMLElement | null>(null);
  const current = useRef(props);
  // The listeners below are attached once, at mounting. Through this ref they reach the handlers
  // of the latest render.
  current.current = props;
  const refresh = refreshControl?.props as any;
  const [pull, setPull] = useState(0);

  useLayoutEffect(() => {
    const element = node.current!;
    let touch = false,
      dragging = false,
      momentum = false,
      startY = 0,
      pulled = 0;
    const begin = () => {
      if (!dragging) {
        dragging = true;
        // A new drag cuts off the momentum of the last one, whose end is then not reported.
        momentum = false;
        // The original does it with each scroll event, also if the app scrolls: a search field lost its focus.
        if (current.current.keyboardDismissMode === 'on-drag') Keyboard.dismiss();
        current.current.onScrollBeginDrag?.(eventOf(element));
      }
    };
    const end = () => {
      // A tap that never scrolled has not begun a drag, so it reports nothing.
      if (dragging) {
        dragging = false;
        momentum = true;
        current.current.onScrollEndDrag?.(eventOf(element));
        current.current.onMomentumScrollBegin?.(eventOf(element));
      }
    };
    const snap = () => {
      const {
        snapToOffsets: offsets,
        snapToStart: toStart = true,
        snapToEnd: toEnd = true,
        horizontal,
      } = current.current;
      if (!offsets?.length) return;
      const at = horizontal ? element.scrollLeft : element.scrollTop,
        first = offsets[0]!,
        last = offsets[offsets.length - 1]!;
      // Beyond the outer offsets the position stays free if the app has switched off snapping
      // there.
      if ((at > last && !toEnd) || (at < first && !toStart)) return;
      // With offsets 0, 300 and 600, position 400 goes to 300. At 450 the distances are equal and
      // the earlier offset, 300, wins.
      const to = offsets.reduce((best, offset) => (Math.abs(offset - at) < Math.abs(best - at) ? offset : best), first);
      if (Math.abs(to - at) > 1) element.scroll({ [horizontal ? 'left' : 'top']: to, behavior: 'smooth' });
    };
    const on = {
      touchstart: (event: TouchEvent) => {
        touch = true;
        momentum = false;
        startY = event.touches[0]!.clientY;
        pulled = 0;
      },
      touchmove: (event: TouchEvent) => {
        const refreshing = current.current.refreshControl?.props as any;
        // A pull counts only while the content is at its top and no refresh is running.
        if (refreshing && refreshing.enabled !== false && !refreshing.refreshing && element.scrollTop <= 0) {
          pulled = Math.max(0, event.touches[0]!.clientY - startY);
          // A pull of 60 shows the indicator at opacity 0.75. `pulled` itself is not capped, but
          // the state is, so pulling further changes nothing on screen.
          setPull(Math.min(pulled, PULL));
        }
      },
      touchend: (event: TouchEvent) => {
        // Other fingers are still on the screen, so the gesture goes on.
        if (event.touches.length) return;
        touch = false;
        end();
        setPull(0);
        if (pulled >= PULL) (current.current.refreshControl?.props as any)?.onRefresh?.();
        pulled = 0;
      },
      scroll: (event: Event) => {
        if (event.target === element && touch) begin();
      },
      wheel: () => {
        // A wheel has no release. Its first event stands for a whole drag, and those that follow
        // until `scrollend` count as momentum.
        if (!dragging && !momentum) {
          begin();
          end();
        }
      },
      scrollend: (event: Event) => {
        if (event.target === element && momentum) {
          // Cleared before `snap`, whose smooth scroll ends with a `scrollend` of its own. That
          // one must not snap again.
          momentum = false;
          current.current.onMomentumScrollEnd?.(eventOf(element));
          snap();
        }
      },
    } as Record<string, (event: any) => void>;
    // A cancelled touch sends no `touchend`; without this, `touch` would stay true and later
    // scrolls by the app would look like drags.
    on.touchcancel = on.touchend!;
    for (const name in on) element.addEventListener(name, on[name]!, { passive: true });
    return () => {
      for (const name in on) element.removeEventListener(name, on[name]!);
    };
  }, []);

  // A browser holds any part of the content in place, Android only those from this index on.
  const firstHeld = rest.maintainVisibleContentPosition?.minIndexForVisible ?? 0;
  useLayoutEffect(() => {
    const element = node.current!;
    // With a first index of 1, a single child switches the browser's anchoring off and a second
    // one switches it on. The effect runs after each render because the number of children may
    // change.
    element.style.overflowAnchor = element.firstElementChild!.childElementCount > firstHeld ? '' : 'none';
  });

  // The offset can be set only when the content is tall enough.
  const x = contentOffset?.x ?? 0,
    y = contentOffset?.y ?? 0;
  useLayoutEffect(() => {
    if (!x && !y) return;
    const element = node.current!,
      content = element.firstElementChild!;
    const apply = () => {
      // The browser limits the offset to what the content allows: 500 may land at 200. The
      // observer then tries again when the content grows. `instant` makes the position readable on
      // the next line.
      element.scroll({ left: x, top: y, behavior: 'instant' });
      if (Math.abs(element.scrollTop - y) < 1 && Math.abs(element.scrollLeft - x) < 1) stop();
    };
    const observer = new ResizeObserver(apply),
      stop = () => {
        observer.disconnect();
        element.removeEventListener('touchstart', stop);
      };
    // Once the user touches the list, later growth must not pull it back to the offset.
    element.addEventListener('touchstart', stop, { passive: true });
    observer.observe(content);
    // Comes last, because a first attempt that succeeds calls `stop`, which has to find the
    // observer and the listener in place.
    apply();
    return stop;
  }, [x, y]);

  // Stays the same function for all renders. A new one each time would make React clear and set
  // the ref again with each render.
  const setRef = useRef((value: any) => {
    node.current = value;
    if (typeof refFor.current === 'function') refFor.current(value);
    else if (refFor.current) (refFor.current as any).current = value;
  }).current;
  const refFor = useRef(forwarded);
  refFor.current = forwarded;
  if (!refresh) return <Host {...rest} ref={setRef} />;
  const flat: Record<string, any> = StyleSheet.flatten(rest.style) ?? {},
    outer: Record<string, any> = {},
    inner: Record<string, any> = {};
  // For example, `marginTop` goes to the wrapper and `backgroundColor` to the scroll view.
  for (const key in flat) (outerKeys.test(key) ? outer : inner)[key] = flat[key];
  return (
    <View style={[{ flexGrow: 1, flexShrink: 1 }, outer]}>
      <Host {...rest} style={[inner, { flex: 1 }]} ref={setRef} />
      {(refresh.refreshing || pull > 0) && (
        <View
          testID="refresh-indicator"
          pointerEvents="none"
          style={{
            position: 'absolute',
            left: 0,
            right: 0,
            alignItems: 'center',
            top: (refresh.progressViewOffset ?? 0) + (refresh.refreshing ? 24 : pull / 2 - 16),
            opacity: refresh.refreshing ? 1 : pull / PULL,
          }}
        >
          <ActivityIndicator color={refresh.colors?.[0]} />
        </View>
      )}
    </View>
  );
});
export default ScrollView;
