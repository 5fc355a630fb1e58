/*
 * Draws a title with an optional count in a pill and an optional element at the far end of the
 * row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { episodeSectionSharedStyles } from '@/ui/reading/episodeSectionStyles';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type SectionHeadingProps = {
  title: string;
  /**
   * Left out, it draws no pill; 0 is a count like any other and is shown.
   */
  count?: number;
  /** Stands at the end of the row. */
  action?: ReactNode;
};

/** The small heading above sources, answer and related questions. */
export function SectionHeading({ title, count, action }: SectionHeadingProps) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.row}>
      <AppText accessibilityRole="header" color="muted" style={episodeSectionSharedStyles.kickerText} variant="caption">
        {title}
      </AppText>
      {count !== undefined && (
        <View style={[styles.count, { backgroundColor: colors.cardSecondary }]}>
          <AppText color="muted" style={styles.countText} variant="caption">
            {count}
          </AppText>
        </View>
      )}
      <View style={styles.action}>{action}</View>
    </View>
  );
}

/**
 * The box for the action is there even without one and takes the rest of the width, which pushes
 * its content to the end. The least height of 36 keeps headings with and without a small button
 * equally high.
 */
const styles = StyleSheet.create({
  action: { flex: 1, alignItems: 'flex-end' },
  count: { borderRadius: radii.pill, minWidth: 22, paddingHorizontal: 7, paddingVertical: 1 },
  countText: { fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 18, textAlign: 'center' },
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, minHeight: 36 },
});
