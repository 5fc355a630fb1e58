import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText, useLineHeight } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { ExportIconBadge, ExportStatusDot } from '@/ui/rows/ExportCard';
import { growth, useTextScale } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ExportActionRowProps = {
  icon: AppIcon;
  label: string;
  /** Muted, below the label. */
  line: string;
  lineTestID?: string;
  /** Whether something was already sent: marks the line with a dot. */
  status?: 'sent' | 'pending' | null;
  onPress: () => void;
  disabled?: boolean;
  /** Runs at the moment: takes no press, and a spinner stands at its end. */
  busy?: boolean;
  accessibilityLabel?: string;
  /** At the row's end: what a press leads to. */
  endIcon?: AppIcon;
  /** Beside what can be pressed, with presses of its own. */
  beside?: ReactNode;
};

/** One way to export something. Stands in a `ButtonGroup`. */
export function ExportActionRow(props: ExportActionRowProps) {
  const { endIcon: EndIcon, label, line, lineTestID, status, onPress, disabled = false, busy = false, beside } = props;
  const { colors } = useAppTheme();
  const isLargeText = useTextScale() > growth.little;
  const firstLineHeight = useLineHeight({ variant: 'caption' });
  const mark = EndIcon && <EndIcon color={colors.muted} size={17} />;
  return (
    <View style={[styles.row, !!beside && !mark && styles.endsWithLink, { backgroundColor: colors.cardSecondary }]}>
      <AppPressable
        accessibilityLabel={props.accessibilityLabel ?? label}
        accessibilityState={{ busy }}
        disabled={disabled || busy}
        onPress={onPress}
        style={({ pressed }) => [styles.action, pressed && styles.pressed, disabled && styles.disabled]}
      >
        <ExportIconBadge icon={props.icon} size={18} surface="card" />
        <View style={styles.texts}>
          <AppText variant="label">{label}</AppText>
          <View style={styles.line} testID={lineTestID}>
            {status && (
              <View style={[styles.dot, { height: firstLineHeight }]}>
                <ExportStatusDot status={status} />
              </View>
            )}
            <AppText
              color="muted"
              numberOfLines={isLargeText ? 5 : 2}
              style={styles.lineText}
              // Otherwise the last fact may stand alone.
              textBreakStrategy="balanced"
              variant="caption"
            >
              {line}
            </AppText>
          </View>
        </View>
        {busy ? <LoadingIndicator color={colors.muted} /> : !beside && mark}
      </AppPressable>
      {beside}
      {beside && mark && (
        // Does the same as the row, so screen readers leave it out.
        <AppPressable
          accessible={false}
          aria-hidden
          disabled={disabled || busy}
          tabIndex={-1}
          onPress={onPress}
          style={[styles.outerMark, disabled && styles.disabled]}
        >
          {mark}
        </AppPressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  action: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  dot: { justifyContent: 'center' },
  endsWithLink: { paddingRight: 14 },
  outerMark: { alignItems: 'center', alignSelf: 'stretch', justifyContent: 'center', paddingRight: 14 },
  disabled: { opacity: 0.42 },
  pressed: { opacity: 0.68 },
  texts: { flex: 1, gap: 1, minWidth: 0 },
  line: { flexDirection: 'row', gap: 6 },
  lineText: { flexShrink: 1 },
});
