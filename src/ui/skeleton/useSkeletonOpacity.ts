import { createContext, useContext, useEffect } from 'react';
import { AppState } from 'react-native';
import {
  cancelAnimation,
  Easing,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { NavigationContext } from 'expo-router/react-navigation';
import { useAppMotion } from '../MotionProvider';
import { VisibilityContext } from '../VisibilityContext';

/** The opacity of the outermost group. Groups inside it use the same animation. */
export const SkeletonPulseContext = createContext<SharedValue<number> | null>(null);

const RESTING = 0.6;
const BRIGHT = 0.95;
const HALF_CYCLE = { duration: 1100, easing: Easing.inOut(Easing.quad) };

/** A slow pulse that runs only while somebody can see it. */
export function useSkeletonOpacity(): SharedValue<number> {
  const group = useContext(SkeletonPulseContext);
  const isVisible = useContext(VisibilityContext);
  const { reduceMotion } = useAppMotion();
  const navigation = useContext(NavigationContext);
  const opacity = useSharedValue(RESTING);

  useEffect(() => {
    if (group) return;
    const update = () => {
      cancelAnimation(opacity);
      opacity.set(RESTING);
      const isSeen = isVisible && AppState.currentState === 'active' && (navigation?.isFocused() ?? true);
      if (isSeen && !reduceMotion) opacity.set(withRepeat(withTiming(BRIGHT, HALF_CYCLE), -1, true));
    };
    update();
    const appState = AppState.addEventListener('change', update);
    const unsubscribeFocus = navigation?.addListener('focus', update);
    const unsubscribeBlur = navigation?.addListener('blur', update);
    return () => {
      appState.remove();
      unsubscribeFocus?.();
      unsubscribeBlur?.();
      cancelAnimation(opacity);
    };
  }, [group, isVisible, navigation, opacity, reduceMotion]);

  return group ?? opacity;
}
