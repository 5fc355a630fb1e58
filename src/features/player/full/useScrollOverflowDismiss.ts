import { useLayoutEffect, useMemo } from 'react';
import type { ScrollView } from 'react-native';
import { Gesture, type GestureType } from 'react-native-gesture-handler';
import {
  scrollTo,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useSharedValue,
  withTiming,
  type AnimatedRef,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { createScrollGesture } from '@/platform/scrollGesture';
import { motion } from '@/ui/theme';

/** Points a second: a release that moves down faster closes, wherever it is. */
const DRAG_DISMISS_VELOCITY_THRESHOLD = 900;
/** Sideways, before the drag has begun. */
const MAX_DRIFT = 32;

type DismissOptions = {
  enabled: boolean;
  /** The player may be closed while a finger still holds it. */
  isOpen: boolean;
  /** A release further down than this closes. */
  dismissDistance: number;
  /** The drag that takes `progress` to 0. */
  travelDistance: number;
  /** 1 while open; the finger lowers it. */
  progress: SharedValue<number>;
  reduceMotion: boolean;
  /** Must never change. A new function would build new gestures during a drag. */
  onDismiss: () => void;
  /** Scroll offset of the content, never below 0. This hook writes it. */
  scrollOffset: SharedValue<number>;
  /** While this gesture is active, nothing scrolls and the player does not move. */
  blockedByGesture: GestureType;
};

/**
 * Pulls the player down by its header or by its content. Scrolled content first goes back to its top; only what is left
 * of the drag moves the player.
 */
export function useScrollOverflowDismiss(options: DismissOptions) {
  const { blockedByGesture, dismissDistance, enabled, isOpen, onDismiss, progress } = options;
  const { reduceMotion, scrollOffset, travelDistance } = options;
  const scroller = useAnimatedRef<ScrollView>();
  const startOffset = useSharedValue(0);
  const hasPulled = useSharedValue(false);
  const startProgress = useSharedValue(1);
  const restingProgress = useSharedValue(isOpen ? 1 : 0);
  useLayoutEffect(() => restingProgress.set(isOpen ? 1 : 0), [isOpen, restingProgress]);

  const gestures = useMemo(() => {
    const player = { dismissDistance, enabled, onDismiss, progress, reduceMotion, scrollOffset, travelDistance };
    const drag = { hasPulled, restingProgress, scroller, startOffset, startProgress };
    const handle = createPullGesture({ ...player, ...drag }, 4, (way) => {
      'worklet';
      return Math.max(0, way);
    });
    const content = createPullGesture({ ...player, ...drag }, 6, (way) => {
      'worklet';
      return Math.max(0, way - startOffset.get());
    });
    return {
      handleGesture: handle.withTestId('player-handle'),
      contentGesture: Gesture.Simultaneous(
        content.requireExternalGestureToFail(blockedByGesture).withTestId('player-content'),
        createScrollGesture(scroller).requireExternalGestureToFail(blockedByGesture),
      ),
    };
  }, [
    blockedByGesture,
    dismissDistance,
    enabled,
    hasPulled,
    onDismiss,
    progress,
    reduceMotion,
    restingProgress,
    scroller,
    scrollOffset,
    startOffset,
    startProgress,
    travelDistance,
  ]);

  const scrollHandler = useAnimatedScrollHandler(({ contentOffset }) => scrollOffset.set(Math.max(0, contentOffset.y)));
  return { ...gestures, scroller, scrollHandler };
}

type Pull = Omit<DismissOptions, 'blockedByGesture' | 'isOpen'> & {
  scroller: AnimatedRef<ScrollView>;
  /** How far the content was scrolled when the finger came down. */
  startOffset: SharedValue<number>;
  hasPulled: SharedValue<boolean>;
  /** The player's progress when the pull began. The player may still have been opening. */
  startProgress: SharedValue<number>;
  /** Where the player belongs when no finger holds it: 1 if it is open. */
  restingProgress: SharedValue<number>;
};

/** A drag that begins after `activationDistance` points down. `getPull` says how much of it belongs to the player. */
function createPullGesture(pull: Pull, activationDistance: number, getPull: (way: number) => number) {
  const { dismissDistance, hasPulled, onDismiss, progress, reduceMotion, restingProgress } = pull;
  const { scroller, scrollOffset, startOffset, startProgress, travelDistance } = pull;
  return Gesture.Pan()
    .enabled(pull.enabled)
    .activeOffsetY(activationDistance)
    .failOffsetX([-MAX_DRIFT, MAX_DRIFT])
    .shouldCancelWhenOutside(false)
    .onBegin(() => {
      startOffset.set(scrollOffset.get());
      hasPulled.set(false);
    })
    .onUpdate(({ translationY }) => {
      const distance = getPull(translationY);
      if (distance === 0 && !hasPulled.get()) return;
      // The back key has closed the player under the finger.
      if (restingProgress.get() === 0) return;
      if (!hasPulled.get()) {
        hasPulled.set(true);
        startProgress.set(progress.get());
      }
      // The scroll view follows the same finger: without this it would scroll as soon as the finger turns back.
      if (distance > 0 && scrollOffset.get() > 0) scrollTo(scroller, 0, 0, false);
      progress.set(Math.max(0, startProgress.get() - distance / travelDistance));
    })
    .onFinalize(({ translationY, velocityY }, wasReleased) => {
      if (!wasReleased && !hasPulled.get()) return;
      const rest = restingProgress.get();
      const isFarDown = getPull(translationY) > dismissDistance;
      const isFlickedUp = velocityY < -DRAG_DISMISS_VELOCITY_THRESHOLD;
      const isPulledAway = (isFarDown && !isFlickedUp) || velocityY > DRAG_DISMISS_VELOCITY_THRESHOLD;
      if (isPulledAway && rest === 1) {
        scheduleOnRN(onDismiss);
        return;
      }
      progress.set(reduceMotion ? rest : withTiming(rest, { duration: motion.standard }));
    });
}
