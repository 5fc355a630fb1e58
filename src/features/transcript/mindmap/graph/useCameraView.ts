import { useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, useAnimatedStyle, useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useAppMotion } from '@/ui/MotionProvider';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { motion } from '@/ui/theme';
import { clampMindmapScale, type MindmapTransform } from './camera';
import { createMindmapCamera, type MindmapCameraMemory } from './mindmapCamera';

type Shared = { [Part in keyof MindmapTransform]: SharedValue<number> };

const MOVE = { duration: motion.standard, easing: Easing.out(Easing.cubic) };

/** The camera on the screen: its style for the layer of the graph, and the gestures that move it. */
export function useCameraView(memory: MindmapCameraMemory, stage: { rotated: boolean; portraitWidth: number }) {
  const { reduceMotion } = useAppMotion();
  const scale = useSharedValue(1);
  const translateX = useSharedValue(0);
  const translateY = useSharedValue(0);
  const callbacks = useSameFunctions({
    write: (transform: MindmapTransform, { animated }: { animated: boolean }) => {
      const moveTo = (value: number) => (animated && !reduceMotion ? withTiming(value, MOVE) : value);
      scale.set(moveTo(transform.scale));
      translateX.set(moveTo(transform.translateX));
      translateY.set(moveTo(transform.translateY));
    },
  });
  const [camera] = useState(() => {
    const read = () => ({ scale: scale.get(), translateX: translateX.get(), translateY: translateY.get() });
    return createMindmapCamera({ read, write: callbacks.write }, memory);
  });
  const gesture = useCameraGestures({ scale, translateX, translateY }, stage, camera.handleGestureEnd);
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: translateX.get() }, { translateY: translateY.get() }, { scale: scale.get() }],
  }));
  return { camera, gesture, style };
}

/** One finger moves the graph, two fingers zoom and move it at once. All of it happens on the UI thread. */
function useCameraGestures(
  { scale, translateX, translateY }: Shared,
  { rotated, portraitWidth }: { rotated: boolean; portraitWidth: number },
  onEnd: (scale: number, translateX: number, translateY: number) => void,
) {
  const isPinching = useSharedValue(false);
  /** The transform at the start of the gesture, and the touched point. */
  const start = useSharedValue({ scale: 1, translateX: 0, translateY: 0, x: 0, y: 0 });

  /** From the upright screen to the turned stage. */
  const toStage = (x: number, y: number) => {
    'worklet';
    return rotated ? { x: y, y: portraitWidth - x } : { x, y };
  };
  const begin = (x: number, y: number) => {
    'worklet';
    const shown = { scale: scale.get(), translateX: translateX.get(), translateY: translateY.get() };
    start.set({ ...shown, ...toStage(x, y) });
    // Stops a running animation.
    translateX.set(shown.translateX);
    translateY.set(shown.translateY);
    scale.set(shown.scale);
  };
  const report = () => {
    'worklet';
    scheduleOnRN(onEnd, scale.get(), translateX.get(), translateY.get());
  };

  const pan = Gesture.Pan()
    .maxPointers(1)
    .minDistance(4)
    .onStart(({ x, y }) => {
      if (!isPinching.get()) begin(x, y);
    })
    .onUpdate(({ x, y, numberOfPointers }) => {
      if (isPinching.get() || numberOfPointers > 1) return;
      const from = start.get();
      const point = toStage(x, y);
      translateX.set(from.translateX + point.x - from.x);
      translateY.set(from.translateY + point.y - from.y);
    })
    .onEnd(() => {
      if (!isPinching.get()) report();
    });

  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY }) => {
      isPinching.set(true);
      begin(focalX, focalY);
    })
    .onUpdate((event) => {
      if (event.numberOfPointers < 2) return;
      const from = start.get();
      const next = clampMindmapScale(from.scale * event.scale);
      const ratio = from.scale > 0 ? next / from.scale : 1;
      const point = toStage(event.focalX, event.focalY);
      scale.set(next);
      translateX.set(point.x - (from.x - from.translateX) * ratio);
      translateY.set(point.y - (from.y - from.translateY) * ratio);
    })
    .onEnd(report)
    .onFinalize(() => isPinching.set(false));

  return Gesture.Simultaneous(pan, pinch);
}
