import type { ScrollView } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import type { AnimatedRef } from 'react-native-reanimated';

/** The share of its speed that a thrown page keeps from one millisecond to the next. */
const GLIDE = 0.998;
const STANDSTILL = 0.02;
/** The library still tells the last speed of a finger that has rested this long. */
const REST_MS = 50;

/**
 * A browser that scrolls by itself takes the finger away from every gesture. So here the finger scrolls through a
 * gesture of its own, and can drag something else in the same movement, as on a phone.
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
