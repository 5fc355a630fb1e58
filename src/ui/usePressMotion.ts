import { useEffect } from 'react';
import { cancelAnimation, Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { primitiveColors } from './theme';

type PressMotion = {
  /** False if the button is blocked or `active` is false. A running press animation then ends at once. */
  isResponsive: boolean;
  /** False shows a press without movement. */
  isMoving: boolean;
  /** Two hex digits of alpha; "00" for a button without shadow. */
  shadowAlpha: string;
  /** Opacity of the overlay while the finger is down. */
  overlayOpacity: number;
};

/** Animates a press on the UI thread: the button and its shadow shrink a little. */
export function usePressMotion({ isResponsive, isMoving, shadowAlpha, overlayOpacity }: PressMotion) {
  const press = useSharedValue(0);
  const shadowColor = `${primitiveColors.ink}${shadowAlpha}`;

  useEffect(() => {
    if (isResponsive && isMoving) return;
    cancelAnimation(press);
    press.set(0);
  }, [isMoving, isResponsive, press]);
  useEffect(() => () => cancelAnimation(press), [press]);

  const sinking = useAnimatedStyle(() => ({ transform: [{ scale: isMoving ? 1 - 0.02 * press.get() : 1 }] }));
  const surface = useAnimatedStyle(() => ({
    boxShadow: [{ offsetX: 0, offsetY: 2 - press.get(), blurRadius: 6 - 3 * press.get(), color: shadowColor }],
    transform: [{ scale: isMoving ? 1 - 0.02 * press.get() : 1 }],
  }));
  const overlay = useAnimatedStyle(() => ({ opacity: overlayOpacity * press.get() }));

  return {
    styles: { sinking, surface, overlay },
    pressIn: () => press.set(withTiming(1, { duration: isMoving ? 100 : 0 })),
    pressOut: () => press.set(withTiming(0, { duration: isMoving ? 220 : 0, easing: Easing.out(Easing.cubic) })),
  };
}
