/*
 * Draws a clock and, beside it, a number of seconds formatted as a playback time.
 */
import ClockIcon from 'lucide-react-native/icons/clock';
import { StyleSheet, View } from 'react-native';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** When a quoted passage was said. */
export function AskSourceTime({ seconds }: { seconds: number }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.row}>
      <ClockIcon color={colors.muted} size={12} />
      <AppText color="muted" style={styles.time} variant="caption">
        {formatPlaybackTime(seconds)}
      </AppText>
    </View>
  );
}

/**
 * Digits of equal width keep times of the same length equally wide, whatever their digits are.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  time: { fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
