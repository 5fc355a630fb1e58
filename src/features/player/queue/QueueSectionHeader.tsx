import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';

type QueueSectionHeaderProps = {
  label: string;
  detail?: string;
  /** There is content above it. */
  spaced?: boolean;
};

export function QueueSectionHeader({ label, detail, spaced = false }: QueueSectionHeaderProps) {
  return (
    <View style={[styles.line, spaced && styles.spaced]}>
      <AppText accessibilityRole="header" color="muted" style={styles.label} variant="caption">
        {label}
      </AppText>
      {detail !== undefined && (
        <AppText color="muted" style={styles.detail} variant="caption">
          {detail}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    alignItems: 'baseline',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: spacing.xs,
    paddingHorizontal: spacing.md,
    paddingTop: 2,
  },
  spaced: { paddingTop: spacing.md },
  label: { fontFamily: typography.semibold, fontSize: 11.5, letterSpacing: 0.6, textTransform: 'uppercase' },
  detail: { fontVariant: ['tabular-nums'] },
});
