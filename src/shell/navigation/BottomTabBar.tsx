import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getParagraphTextLength } from '@/core/content/textLength';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { LinearFade } from '@/ui/drawing/LinearFade';
import { useKeyboardHeight } from '@/ui/keyboard/useKeyboardHeight';
import { FLOATING_PLAYER_GAP, getTabBarHeight } from '@/ui/layout/shellBars';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { solid } from '@/ui/solid';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useTabItems, type TabItem } from './useTabItems';

const ICON_SIZE = 25;
const LABEL_SIZE = 13;
const LABEL_GAP = 8;
const LARGEST_LABEL_SCALE = 1.8;

/** The main navigation of compact windows. It gives way to the on-screen keyboard. */
export function BottomTabBar({ activeTab }: { activeTab: string }) {
  const { colors } = useAppTheme();
  const { bottom } = useInsetsOrNone();
  const items = useTabItems('tab');
  const { width } = useWindowDimensions();
  const labelScale = getLabelScale(items, width);
  if (useKeyboardHeight() > 0) return null;
  return (
    <View collapsable={false} style={[styles.bar, { height: getTabBarHeight(bottom), paddingBottom: bottom + 4 }]}>
      <BottomNavigationBackground color={colors.cardSecondary} />
      <View style={styles.cover}>
        <LinearFade color={colors.cardSecondary} direction="down" stops={COVER} />
      </View>
      <View accessibilityRole="tablist" style={styles.items}>
        {items.map((item) => (
          <TabBarButton isActive={item.name === activeTab} item={item} key={item.name} labelScale={labelScale} />
        ))}
      </View>
    </View>
  );
}

/** How much the labels may grow with the phone's text size, so that the longest one fits and all stay equally large. */
function getLabelScale(items: TabItem[], barWidth: number): number {
  const longest = Math.max(...items.map(({ label }) => getParagraphTextLength(label))) * LABEL_SIZE;
  const place = barWidth / items.length - LABEL_GAP;
  return Math.min(LARGEST_LABEL_SCALE, Math.max(1, place / longest));
}

type TabBarButtonProps = { isActive: boolean; item: TabItem; labelScale: number };

/** While an item is pressed, it has the accent colour, even if its tab is not open. */
function TabBarButton({ isActive, item, labelScale }: TabBarButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={item.accessibilityLabel}
      accessibilityRole="tab"
      aria-selected={isActive}
      onPress={item.open}
      style={styles.item}
      testID={item.testID}
    >
      {({ pressed }) => {
        const color = pressed ? `${colors.accent}B3` : isActive ? colors.accent : colors.muted;
        return (
          <>
            {item.renderIcon(color, ICON_SIZE)}
            <AppText maxFontSizeMultiplier={labelScale} numberOfLines={1} style={[styles.label, { color }]}>
              {item.label}
            </AppText>
          </>
        );
      }}
    </AppPressable>
  );
}

/** Fades out the content that scrolls under its parent, and a little of what is above. */
export function BottomNavigationBackground({ color }: { color: string }) {
  return (
    <View style={styles.background}>
      <LinearFade color={color} direction="down" stops={FADE} />
    </View>
  );
}

const FADE = [
  [0, 0],
  [0.42, 0.88],
  [0.72, 0.98],
  [1, 1],
] as const;

/** From the mini player's lower edge down, no trace of the page's large texts is left between icons and labels. */
const COVER = [
  [0, 0],
  [0.09, 1],
  [1, 1],
] as const;

const styles = StyleSheet.create({
  background: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: -64 },
  bar: { ...solid, bottom: 0, left: 0, paddingTop: 4, position: 'absolute', right: 0 },
  cover: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: -FLOATING_PLAYER_GAP - 12 },
  item: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  items: { flex: 1, flexDirection: 'row' },
  label: { flexShrink: 0, fontFamily: typography.medium, fontSize: LABEL_SIZE, lineHeight: 18 },
});
