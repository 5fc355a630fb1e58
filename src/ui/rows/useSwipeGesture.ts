/*
 * Builds the pan gesture that moves a row and decides what a release means. Start stores the
 * offset and claims the open place, updates move the row and arm a side, and the end either hands
 * an armed side to `onArmedRelease` or springs the row open or shut. The callbacks run as worklets
 * and share their state through shared values, so calls into React code go through `scheduleOnRN`.
 */
import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';
import { Gesture } from 'react-native-gesture-handler';
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { motion } from '../theme';
import { ACTION_WIDTH, EDGE_GUARD, getArmedSide, getOpenSide, limitSwipe, type SwipeSide } from './swipeGeometry';
import { SPRING, type SwipeRow } from './useSwipeRow';

type SwipeGestureOptions = {
  hasLeading: boolean;
  hasTrailing: boolean;
  /** The finger was lifted beyond a side's threshold. */
  onArmedRelease: (direction: 1 | -1) => void;
  testID?: string;
};

/**
 * A device without haptics may reject; the empty catch keeps that from becoming an unhandled
 * rejection.
 */
const armFeedback = () => void impactAsync(ImpactFeedbackStyle.Light).catch(() => {});

/** The row follows the finger on the UI thread; the script hears only of start, arming and release. */
export function useSwipeGesture(row: SwipeRow, options: SwipeGestureOptions) {
  const { hasLeading, hasTrailing, onArmedRelease, testID } = options;
  const { translateX, rowWidth, leadingArmed, trailingArmed, isHeld } = row.values;
  const { claim, markOpen, markClosed } = row;
  const startX = useSharedValue(0);
  const armed = useSharedValue<SwipeSide>(0);

  // The pan starts after 12 points sideways and fails after 10 up or down, which leaves vertical
  // scrolling to the list.
  const pan = Gesture.Pan()
    .enabled(hasLeading || hasTrailing)
    .activeOffsetX([-12, 12])
    .failOffsetY([-10, 10])
    .onTouchesDown((event, manager) => {
      const touch = event.allTouches[0];
      if (touch && touch.absoluteX < EDGE_GUARD) manager.fail();
      // Each new touch clears the hold that a long press set during an earlier one.
      isHeld.set(false);
    })
    .onTouchesMove((_, manager) => {
      if (isHeld.get()) manager.fail();
    })
    .onStart(() => {
      // An open row is dragged from where it stands: from -88, a move of 30 to the right gives
      // -58.
      startX.set(translateX.get());
      armed.set(0);
      scheduleOnRN(claim);
    })
    .onUpdate((event) => {
      const offset = limitSwipe(startX.get() + event.translationX, hasLeading, hasTrailing);
      translateX.set(offset);
      const side = getArmedSide(offset, rowWidth.get());
      // Goes on only when the armed side changes, so the fades and the haptic tick do not restart
      // on each update.
      if (side === armed.get()) return;
      armed.set(side);
      leadingArmed.set(withTiming(side === 1 ? 1 : 0, { duration: motion.fast }));
      trailingArmed.set(withTiming(side === -1 ? 1 : 0, { duration: motion.fast }));
      if (side !== 0) scheduleOnRN(armFeedback);
    })
    .onEnd((event, wasReleased) => {
      const armedSide = armed.get();
      // A cancelled drag never opens the row.
      if (wasReleased && armedSide !== 0) {
        // Leaves the row where it was let go; the receiver has to move it, by running the action
        // or closing it.
        scheduleOnRN(onArmedRelease, armedSide);
        return;
      }
      // For example, -60 at no speed gives side -1 and a target of -88; a cancelled drag gives 0.
      const side = wasReleased ? getOpenSide(translateX.get(), event.velocityX, hasLeading, hasTrailing) : 0;
      translateX.set(withSpring(side * ACTION_WIDTH, SPRING));
      scheduleOnRN(side === 0 ? markClosed : markOpen);
    });
  return testID ? pan.withTestId(testID) : pan;
}
