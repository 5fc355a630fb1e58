import InfoIcon from 'lucide-react-native/icons/info';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Reminds of the rights of others, below each way to bring something in. */
export function RightsNotice({ text }: { text: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.notice}>
      <InfoIcon color={colors.muted} size={15} style={styles.icon} />
      <AppText color="muted" style={styles.text} variant="caption">
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', gap: spacing.xs, paddingHorizontal: spacing.xxs },
  icon: { marginTop: 2 },
  text: { flex: 1 },
});
