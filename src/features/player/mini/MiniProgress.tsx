import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useEpisodePlaybackTime } from '../seek/usePlaybackTime';

/** The listening progress, as a coloured area behind the row. Hidden as soon as the player begins to open. */
export function MiniProgress({ expansion }: { expansion: SharedValue<number> }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const time = useEpisodePlaybackTime();
  const duration = useEpisodePlayerSelector(({ status }) => status.duration);
  const percent = useEpisodePlayerSelector(({ status }) =>
    Math.round(getPlayedShare(status.currentTime, status.duration) * 100),
  );
  const style = useAnimatedStyle(() => ({
    opacity: expansion.get() <= 0 ? 0.1 : 0,
    width: `${getPlayedShare(time.get(), duration) * 100}%`,
  }));
  return (
    <Animated.View
      accessible
      accessibilityLabel={t('player.seek')}
      accessibilityRole="progressbar"
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={percent}
      style={[styles.fill, { backgroundColor: colors.accent }, style]}
    />
  );
}

function getPlayedShare(time: number, duration: number): number {
  'worklet';
  return duration > 0 ? Math.min(1, time / duration) : 0;
}

const styles = StyleSheet.create({
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
});
