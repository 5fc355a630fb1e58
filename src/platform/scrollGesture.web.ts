import type { ScrollView } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import type { AnimatedRef } from 'react-native-reanimated';

/** After a fling, the speed is multiplied by this every millisecond. */
const GLIDE = 0.998;
const STANDSTILL = 0.02;
/** If the finger has rested this long, there is no fling. The library would still report its last speed. */
const REST_MS = 50;

/**
 * When a browser scrolls by itself, it cancels all gestures. So the scrolling is done by a gesture here. As on a phone,
 * the same movement of the finger can then drag something else.
 */
export function createScrollGesture(scroller: AnimatedRef<ScrollView>) {
  let frame = 0;
  let movedAt = 0;
  const getNode = () => scroller.current as unknown as HTMLElement | null;

  const glide = (speed: number, before = performance.now()) => {
    frame = requestAnimationFrame((now) => {
      const node = getNode();
      const passed = Math.max(0, now - before);
      if (!node || Math.abs(speed) < STANDSTILL) return;
      node.scrollTop -= speed * passed;
      glide(speed * GLIDE ** passed, now);
    });
  };

  return Gesture.Pan()
    .activeOffsetY([-6, 6])
    .failOffsetX([-32, 32])
    .shouldCancelWhenOutside(false)
    .onBegin(() => cancelAnimationFrame(frame))
    .onChange(({ changeY }) => {
      movedAt = performance.now();
      const node = getNode();
      if (node) node.scrollTop -= changeY;
    })
    .onEnd(({ velocityY }) => {
      if (performance.now() - movedAt < REST_MS) glide(velocityY / 1000);
    });
}
