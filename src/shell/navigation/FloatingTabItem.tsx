import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FLOATING_TAB_BAR_PADDING, FLOATING_TAB_ITEM_WIDTH, RAIL_TAB_ITEM_HEIGHT } from '@/ui/layout/shellBars';
import { radii, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export const FLOATING_TAB_ICON_SIZE = 22;

type FloatingTabItemProps = {
  active: boolean;
  icon: (color: string) => ReactNode;
  label: string;
  onPress: () => void;
  /** In a column: icons without captions. */
  rail: boolean;
  testID: string;
};

export function FloatingTabItem({ active, icon, label, onPress, rail, testID }: FloatingTabItemProps) {
  const { colors } = useAppTheme();
  const color = active ? colors.accent : colors.muted;
  return (
    <AppPressable
      accessibilityLabel={label}
      accessibilityRole="tab"
      aria-selected={active}
      onPress={onPress}
      style={({ pressed }) => [styles.item, rail ? styles.railItem : styles.floatingItem, pressed && styles.pressed]}
      testID={testID}
    >
      {icon(color)}
      {!rail && (
        <AppText maxFontSizeMultiplier={1.2} numberOfLines={1} style={[styles.caption, { color }]}>
          {label}
        </AppText>
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  item: { alignItems: 'center', borderRadius: radii.pill, gap: 2, justifyContent: 'center' },
  floatingItem: { marginVertical: FLOATING_TAB_BAR_PADDING, width: FLOATING_TAB_ITEM_WIDTH },
  railItem: { height: RAIL_TAB_ITEM_HEIGHT, marginHorizontal: FLOATING_TAB_BAR_PADDING },
  pressed: { opacity: 0.6 },
  caption: { fontFamily: typography.medium, fontSize: 12, lineHeight: 16 },
});
