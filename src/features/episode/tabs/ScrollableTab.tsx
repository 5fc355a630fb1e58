import { memo } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { primitiveColors, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export const TAB_SIDE_SPACE = spacing.sm;
/** The divider with the space on its sides. */
export const TAB_SEPARATOR_SPACE = 2 * spacing.xxs + StyleSheet.hairlineWidth;

export type ScrollableTabOption<Value extends string = string> = {
  value: Value;
  label: string;
  icon?: AppIcon;
  /** A count after the label; 0 shows nothing. */
  badge?: number;
  separatorAfter?: boolean;
};

type ScrollableTabProps<Value extends string> = {
  option: ScrollableTabOption<Value>;
  isSelected: boolean;
  onPress: (value: Value) => void;
  measure: (value: Value, event: LayoutChangeEvent) => void;
};

export const ScrollableTab = memo(function ScrollableTab({
  option: { value, label, icon: Icon, badge = 0, separatorAfter = false },
  isSelected,
  onPress,
  measure,
}: ScrollableTabProps<string>) {
  const { colors } = useAppTheme();
  const { language } = useTranslation();
  const color = isSelected ? colors.foreground : colors.muted;
  return (
    <>
      <AppPressable
        accessibilityRole="tab"
        accessibilityState={{ selected: isSelected }}
        onLayout={(event) => measure(value, event)}
        onPress={() => onPress(value)}
        style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
        testID={`scrollable-tab-${value}`}
      >
        {Icon && <Icon color={color} size={14} />}
        <AppText
          numberOfLines={1}
          style={[
            // Capitals are an alphabet's way to be small and clear at once.
            /^(zh|ja|ko)\b/i.test(language) ? styles.wideLabel : styles.capitals,
            { color, fontFamily: isSelected ? typography.bold : typography.medium },
          ]}
          variant="label"
        >
          {label}
        </AppText>
        {badge > 0 && <Badge count={badge} isSelected={isSelected} value={value} />}
      </AppPressable>
      {separatorAfter && <View style={[styles.separator, { backgroundColor: colors.border }]} />}
    </>
  );
}) as <Value extends string>(props: ScrollableTabProps<Value>) => React.ReactNode;

function Badge({ count, isSelected, value }: { count: number; isSelected: boolean; value: string }) {
  const { colors, isDark } = useAppTheme();
  const selectedBackground = isDark ? `${primitiveColors.violetDark}33` : colors.accentSoft;
  return (
    <View
      style={[styles.badge, { backgroundColor: isSelected ? selectedBackground : colors.cardSecondary }]}
      testID={`scrollable-tab-badge-${value}`}
    >
      <AppText
        color={isSelected ? 'accent' : 'muted'}
        maxFontSizeMultiplier={1.2}
        numberOfLines={1}
        style={styles.count}
        variant="caption"
      >
        {count}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { borderRadius: 6, paddingHorizontal: 5, paddingVertical: 1 },
  capitals: { fontSize: 12, letterSpacing: 0.7, lineHeight: 16, textTransform: 'uppercase' },
  count: { fontFamily: typography.semibold, fontSize: 11, fontVariant: ['tabular-nums'], lineHeight: 14 },
  pressed: { opacity: 0.64 },
  separator: { height: 20, marginHorizontal: spacing.xxs, width: StyleSheet.hairlineWidth },
  tab: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 5,
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: TAB_SIDE_SPACE,
  },
  wideLabel: { fontSize: 13.5, letterSpacing: 0.2, lineHeight: 18 },
});
