import {
  useAnimatedProps,
  useAnimatedStyle,
  useDerivedValue,
  withDelay,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { adjustableValueProps } from '@/platform/adjustableValue';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import type { SeekPreview } from './useSeekPreview';

/** Most items are loaded within this time. The bar doesn't blink then. */
const SHORT_WAIT_MS = 250;

/** Animated styles and props of a seek bar. They change without rendering. */
export function useSeekLook(
  { interaction, preview }: SeekPreview,
  currentTime: SharedValue<number>,
  duration: number,
  disabled: boolean,
) {
  const { reduceMotion } = useAppMotion();
  const shownTime = useDerivedValue(() => preview.get() ?? currentTime.get());
  const share = useDerivedValue(() => (duration > 0 ? Math.min(1, Math.max(0, shownTime.get() / duration)) : 0));

  const accessibilityProps = useAnimatedProps(() =>
    adjustableValueProps({
      now: Math.round(shownTime.get()),
      max: Math.round(duration),
      text: `${formatPlaybackTime(shownTime.get())} / ${formatPlaybackTime(duration)}`,
    }),
  );
  const timeProps = useAnimatedProps(() => ({ text: formatPlaybackTime(shownTime.get()) }));
  const progressStyle = useAnimatedStyle(() => ({ width: `${share.get() * 100}%` }));
  const trackStyle = useAnimatedStyle(() => ({ height: 5 + 5 * interaction.get() }));
  const previewStyle = useAnimatedStyle(() => ({
    left: `${Math.min(0.9, Math.max(0.1, share.get())) * 100}%`,
    opacity: interaction.get(),
    transform: [{ scale: 0.82 + 0.18 * interaction.get() }],
  }));
  const dimStyle = useAnimatedStyle(() => {
    const fade = withTiming(disabled ? 0.3 : 1, { duration: reduceMotion ? 0 : motion.standard });
    return { opacity: disabled ? withDelay(SHORT_WAIT_MS, fade) : fade };
  });
  return { accessibilityProps, dimStyle, previewStyle, progressStyle, timeProps, trackStyle };
}
