/*
 * Draws a short label in a small tinted badge; the caller formats the text, such as "#3".
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The number under which the answer cites a source. */
export function CitationBadge({ label }: { label: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.badge, { backgroundColor: colors.accentSoft }]}>
      <AppText color="accent" style={styles.label} variant="caption">
        {label}
      </AppText>
    </View>
  );
}

/**
 * The least width equals the least height, so a short label sits in a square with round corners,
 * and a longer one widens the badge.
 */
const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderRadius: 8,
    justifyContent: 'center',
    minHeight: 24,
    minWidth: 24,
    paddingHorizontal: 6,
  },
  label: { fontFamily: typography.bold, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 15 },
});
