/*
 * Draws a muted icon beside a small text that takes the remaining width and may wrap.
 */
import InfoIcon from 'lucide-react-native/icons/info';
import { StyleSheet, View } from 'react-native';
import { AppText, useLineHeight } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Reminds of the rights of others, below each way to bring something in. */
export function RightsNotice({ text }: { text: string }) {
  const { colors } = useAppTheme();
  // The icon's box is as high as one line of text and centres the icon, so it stays level with the
  // first line however many lines follow.
  const firstLineHeight = useLineHeight({ variant: 'caption' });
  return (
    <View style={styles.notice}>
      <View style={[styles.icon, { height: firstLineHeight }]}>
        <InfoIcon color={colors.muted} size={15} />
      </View>
      <AppText color="muted" style={styles.text} variant="caption">
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', gap: spacing.xs, paddingHorizontal: spacing.xxs },
  icon: { justifyContent: 'center' },
  text: { flex: 1 },
});
