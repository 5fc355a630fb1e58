/*
 * Keeps a pool of absolutely placed blocks and glides each one to its rectangle when the sentence
 * changes. The pool grows to the largest number of lines seen and doesn't shrink. Blocks are keyed
 * by index, so a block keeps its animated values from one sentence to the next, which is what
 * makes it move instead of jump.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import type { MarkerRect } from './markerGeometry';

type Rect = Pick<MarkerRect, 'left' | 'top' | 'width' | 'height'>;

/** Marks the spoken sentence and moves on with it: one block for each of its lines. */
export function GlidingMarker({ rects, radius, testID }: { rects: MarkerRect[]; radius: number; testID: string }) {
  const { reduceMotion } = useAppMotion();
  // Stays at the count of the first render. Blocks below it start in their place; those added
  // later grow from zero width.
  const [initialCount] = useState(rects.length);
  const [blockCount, setBlockCount] = useState(rects.length);
  // Setting state while rendering makes React render again at once, so a further line has its
  // block in the same commit. Going from two lines to three raises the count to 3; going back to
  // one leaves it there, with two blocks unused.
  if (rects.length > blockCount) setBlockCount(rects.length);

  const last = rects.at(-1);
  // Has to come after the hooks. Without rectangles the blocks are unmounted, but both counts
  // remain.
  if (!last) return null;
  // Unused blocks shrink into the end of the sentence.
  const rest = { ...last, left: last.left + last.width, width: 0 };
  return Array.from({ length: blockCount }, (_, index) => {
    const rect = rects[index];
    return (
      <MarkerBlock
        animate={!reduceMotion}
        color={last.color}
        enterFrom={rect && index >= initialCount ? { ...rect, width: 0 } : null}
        key={index}
        radius={radius}
        target={rect ?? rest}
        testID={rect && testID}
        visible={rect !== undefined}
      />
    );
  });
}

type MarkerBlockProps = {
  target: Rect;
  /** Where the animation of a new block starts. */
  enterFrom: Rect | null;
  visible: boolean;
  animate: boolean;
  color: string;
  radius: number;
  testID?: string;
};

const GLIDE = { duration: motion.fast, easing: Easing.out(Easing.cubic) };

function MarkerBlock({ target, enterFrom, visible, animate, color, radius, testID }: MarkerBlockProps) {
  // Matters only in the first render, since shared values ignore later initial values. After that,
  // the effect alone moves the block.
  const start = (animate && enterFrom) || target;
  const left = useSharedValue(start.left);
  const top = useSharedValue(start.top);
  const width = useSharedValue(start.width);
  const height = useSharedValue(start.height);
  const opacity = useSharedValue(visible ? 1 : 0);

  // Depends on the numbers and not on `target`, which can be a new object with the same values; a
  // render without a real change therefore doesn't restart the glide.
  useEffect(() => {
    const moveTo = (value: number) => (animate ? withTiming(value, GLIDE) : value);
    left.set(moveTo(target.left));
    top.set(moveTo(target.top));
    width.set(moveTo(target.width));
    height.set(moveTo(target.height));
    opacity.set(moveTo(visible ? 1 : 0));
  }, [animate, target.left, target.top, target.width, target.height, visible, left, top, width, height, opacity]);

  const place = useAnimatedStyle(() => ({
    left: left.get(),
    top: top.get(),
    width: width.get(),
    height: height.get(),
    opacity: opacity.get(),
  }));
  return (
    <Animated.View style={[styles.block, { backgroundColor: color, borderRadius: radius }, place]} testID={testID} />
  );
}

const styles = StyleSheet.create({ block: { position: 'absolute' } });
