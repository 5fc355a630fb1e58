import { StyleSheet, View } from 'react-native';
import VideoIcon from 'lucide-react-native/icons/video';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Separates the videos from the audio episodes. */
export function VideoDivider() {
  const { colors } = useAppTheme();
  return (
    <View aria-hidden style={styles.divider}>
      <VideoIcon color={colors.border} size={19} />
      <View style={[styles.line, { backgroundColor: colors.border }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  divider: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
});
