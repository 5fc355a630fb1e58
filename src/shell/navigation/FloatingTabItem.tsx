/*
 * Draws one main tab, either in the floating row or in the rail, and opens it when pressed. In the
 * row it is a cell of fixed width with an icon and a caption; in the rail it is a cell of fixed
 * height with the icon alone.
 */
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FLOATING_TAB_BAR_PADDING, FLOATING_TAB_ITEM_WIDTH, RAIL_TAB_ITEM_HEIGHT } from '@/ui/layout/shellBars';
import { radii, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { TabItem } from './useTabItems';

const ICON_SIZE = 22;

type FloatingTabItemProps = {
  active: boolean;
  item: TabItem;
  /** In a column: icons without captions. */
  rail: boolean;
};

/**
 * The caption repeats accessibilityLabel, so the visible text and the spoken name agree. In the
 * rail that label is the only name the tab has.
 */
export function FloatingTabItem({ active, item, rail }: FloatingTabItemProps) {
  const { colors } = useAppTheme();
  // The colour tells only whether the tab is active. A press shows as reduced opacity instead.
  const color = active ? colors.accent : colors.muted;
  return (
    <AppPressable
      accessibilityLabel={item.accessibilityLabel}
      accessibilityRole="tab"
      aria-selected={active}
      onPress={item.open}
      style={({ pressed }) => [styles.item, rail ? styles.railItem : styles.floatingItem, pressed && styles.pressed]}
      testID={item.testID}
    >
      {item.renderIcon(color, ICON_SIZE)}
      {!rail && (
        <AppText maxFontSizeMultiplier={1.2} numberOfLines={1} style={[styles.caption, { color }]}>
          {item.accessibilityLabel}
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
