import type { ReactNode } from 'react';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import CornerDownRightIcon from 'lucide-react-native/icons/corner-down-right';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText, type AppTextProps } from '../AppText';
import { SwitchArea } from '../controls/SwitchRow';
import type { AppIcon } from '../icon';
import { useRowsStacked } from '../layout/useRowsStacked';
import { spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { ExportCardDivider } from './ExportCard';
import { ExportCompactSegmented, type ExportChoiceProps } from './ExportCompactSegmented';

function RowLabel({ style, ...props }: AppTextProps) {
  return <AppText style={[styles.label, style]} variant="label" {...props} />;
}

type ExportOptionRowProps<Value extends string> = ExportChoiceProps<Value> & {
  label: string;
  divider?: boolean;
  mutedLabel?: boolean;
};

export function ExportOptionRow<Value extends string>({
  label,
  divider = false,
  mutedLabel = false,
  disabled = false,
  accessibilityLabel = label,
  ...choice
}: ExportOptionRowProps<Value>) {
  const isStacked = useRowsStacked();
  return (
    <>
      {divider && <ExportCardDivider />}
      <View style={[styles.row, isStacked ? styles.stacked : styles.wrapping, disabled && styles.disabled]}>
        <RowLabel color={mutedLabel ? 'muted' : 'default'} style={mutedLabel && styles.mutedLabel}>
          {label}
        </RowLabel>
        <ExportCompactSegmented {...choice} accessibilityLabel={accessibilityLabel} disabled={disabled} />
      </View>
    </>
  );
}

/** A choice that depends on the row above it. */
export function ExportNestedOptionRow<Value extends string>({
  label,
  disabled = false,
  accessibilityLabel = label,
  ...choice
}: ExportChoiceProps<Value> & { label: string }) {
  const { colors } = useAppTheme();
  const isStacked = useRowsStacked();
  return (
    <View
      style={[
        styles.row,
        styles.nested,
        { backgroundColor: colors.card, borderColor: colors.border },
        isStacked ? styles.stacked : styles.wrapping,
        disabled && styles.disabled,
      ]}
    >
      <View style={styles.nestedLead}>
        <CornerDownRightIcon color={colors.muted} size={13} />
        <AppText color="muted" style={styles.nestedLabel} variant="caption">
          {label}
        </AppText>
      </View>
      <ExportCompactSegmented {...choice} accessibilityLabel={accessibilityLabel} disabled={disabled} />
    </View>
  );
}

type ExportSwitchRowProps = {
  label: string;
  subtitle?: ReactNode;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  divider?: boolean;
  accessibilityLabel?: string;
};

export function ExportSwitchRow({
  label,
  subtitle,
  disabled = false,
  divider = false,
  accessibilityLabel = label,
  ...control
}: ExportSwitchRowProps) {
  const isStacked = useRowsStacked();
  const note = subtitle != null && (
    <AppText color="muted" style={styles.subtitle} variant="caption">
      {subtitle}
    </AppText>
  );
  return (
    <>
      {divider && <ExportCardDivider />}
      <SwitchArea
        {...control}
        accessibilityLabel={accessibilityLabel}
        below={isStacked && note}
        disabled={disabled}
        style={[styles.row, disabled && styles.disabled]}
      >
        <View style={styles.switchTexts}>
          <RowLabel>{label}</RowLabel>
          {!isStacked && note}
        </View>
      </SwitchArea>
    </>
  );
}

type ExportDrillInRowProps = {
  icon: AppIcon;
  label: string;
  /** The current setting. */
  value: string;
  onPress: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
};

export function ExportDrillInRow({
  icon: Icon,
  label,
  value,
  onPress,
  disabled = false,
  accessibilityLabel,
}: ExportDrillInRowProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <View style={styles.drillInLead}>
        <Icon color={colors.muted} size={17} />
        <RowLabel>{label}</RowLabel>
      </View>
      <View style={styles.drillInValue}>
        <RowLabel numberOfLines={1}>{value}</RowLabel>
        <ChevronRightIcon color={colors.muted} size={16} />
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  stacked: { alignItems: 'stretch', flexDirection: 'column', gap: spacing.xs },
  /** A choice that has no room beside its label moves below it. */
  wrapping: { flexWrap: 'wrap', rowGap: spacing.xs },
  disabled: { opacity: 0.42 },
  pressed: { opacity: 0.68 },
  label: { flexShrink: 1, fontFamily: typography.medium, fontSize: 14, lineHeight: 19 },
  mutedLabel: { fontSize: 13.5 },
  nested: { borderTopWidth: StyleSheet.hairlineWidth, minHeight: 46, paddingVertical: 8 },
  nestedLead: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 6 },
  nestedLabel: { flexShrink: 1, fontSize: 12.5, lineHeight: 16 },
  switchTexts: { flex: 1, gap: 2, minWidth: 0 },
  subtitle: { fontSize: 12, lineHeight: 16 },
  drillInLead: { alignItems: 'center', flexDirection: 'row', flexShrink: 0, gap: 10, maxWidth: '60%' },
  drillInValue: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 4 },
});
