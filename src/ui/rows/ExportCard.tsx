import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { AppText } from '../AppText';
import { getStatusPillColors } from '../controls/statusPillColors';
import type { AppIcon } from '../icon';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type ExportSectionProps = { title: string; trailing?: string; children: ReactNode };

export function ExportSection({ title, trailing, children }: ExportSectionProps) {
  return (
    <View style={styles.section}>
      <View style={styles.sectionHeader}>
        <AppText accessibilityRole="header" color="muted" style={styles.sectionTitle} variant="caption">
          {title}
        </AppText>
        {trailing !== undefined && (
          <AppText color="muted" style={styles.sectionTrailing} variant="caption">
            {trailing}
          </AppText>
        )}
      </View>
      {children}
    </View>
  );
}

export function ExportCard({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.cardSecondary, borderColor: colors.border }, style]}>
      {children}
    </View>
  );
}

export function ExportCardDivider() {
  const { colors } = useAppTheme();
  return <View style={[styles.divider, { backgroundColor: colors.border }]} />;
}

type ExportIconBadgeProps = { icon: AppIcon; size?: number; surface?: 'card' | 'cardSecondary' };

export function ExportIconBadge({ icon: Icon, size = 18, surface = 'cardSecondary' }: ExportIconBadgeProps) {
  const { colors } = useAppTheme();
  return (
    <View
      style={[
        styles.badge,
        { backgroundColor: surface === 'card' ? colors.card : colors.cardSecondary, borderColor: colors.border },
      ]}
    >
      <Icon color={colors.foreground} size={size} />
    </View>
  );
}

export function ExportStatusDot({ status = 'sent' }: { status?: 'sent' | 'pending' }) {
  const { colors, isDark } = useAppTheme();
  const { dot } = getStatusPillColors(status === 'pending' ? 'warning' : 'success', isDark, colors);
  return <View style={[styles.dot, { backgroundColor: dot }]} />;
}

const styles = StyleSheet.create({
  section: { gap: 6 },
  sectionHeader: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xs,
    justifyContent: 'space-between',
    paddingHorizontal: 2,
  },
  sectionTitle: {
    flexShrink: 1,
    fontFamily: typography.semibold,
    fontSize: 11.5,
    letterSpacing: 0.5,
    lineHeight: 15,
    textTransform: 'uppercase',
  },
  sectionTrailing: { flexShrink: 0, fontSize: 11.5, fontVariant: ['tabular-nums'], lineHeight: 15 },
  card: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
  divider: { height: StyleSheet.hairlineWidth, marginHorizontal: 14 },
  badge: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: StyleSheet.hairlineWidth,
    height: 36,
    justifyContent: 'center',
    width: 36,
  },
  dot: { borderRadius: 3, height: 6, width: 6 },
});
