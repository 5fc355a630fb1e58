import { useEffect, useRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { useAppMotion } from '../MotionProvider';
import { solid } from '../solid';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { useRowPlaces, type RowPlace } from '../useRowPlaces';

type UnderlinedTabsProps<Value extends string> = {
  accessibilityLabel?: string;
  tabs: readonly { value: Value; label: string; /** Behind the label. */ mark?: ReactNode }[];
  value: Value;
  /** Not called when the selected tab is pressed again. */
  onChange: (value: Value) => void;
  /** Prefix of the test ids of the tabs and of the line below them. */
  testID: string;
};

const getGap = () => spacing.md;

/** A short name is narrower than a finger. The areas of two tabs meet between them. */
const hitSlop = { left: spacing.xs, right: spacing.xs };

/** From here on, the Japanese names of the library's tabs fit beside each other at full size. */
const NARROW_WINDOW = 380;

/** The large tabs above a page's list. A line slides to the selected tab. */
export function UnderlinedTabs<Value extends string>({
  accessibilityLabel,
  tabs,
  value,
  onChange,
  testID,
}: UnderlinedTabsProps<Value>) {
  const { measure, places } = useRowPlaces(tabs, spacing.md, getGap);
  const place = places.get(value);
  const row = useRef<ScrollView>(null);
  const x = place?.x;
  useEffect(() => {
    if (x !== undefined) row.current?.scrollTo({ x: x - spacing.xl });
  }, [x]);

  const isNarrow = useWindowDimensions().width < NARROW_WINDOW;
  // Long names and large text don't fit into a phone: the row then scrolls.
  return (
    <ScrollView
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="tablist"
      contentContainerStyle={styles.row}
      horizontal
      keyboardShouldPersistTaps="handled"
      ref={row}
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
    >
      {tabs.map((tab) => {
        const isSelected = tab.value === value;
        return (
          <AppPressable
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            hitSlop={hitSlop}
            key={tab.value}
            onLayout={(event) => measure(tab.value, event)}
            onPress={() => !isSelected && onChange(tab.value)}
            style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
            testID={`${testID}-${tab.value}`}
          >
            <AppText
              color={isSelected ? 'default' : 'muted'}
              maxFontSizeMultiplier={1.3}
              numberOfLines={1}
              style={[styles.label, isNarrow && styles.smallLabel, isSelected && styles.selectedLabel]}
            >
              {tab.label}
            </AppText>
            {tab.mark}
          </AppPressable>
        );
      })}
      {place && <TabIndicator {...place} testID={`${testID}-indicator`} />}
    </ScrollView>
  );
}

/** Slides to the chosen tab, and takes its width. */
function TabIndicator({ x, width, testID }: RowPlace & { testID: string }) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const shownX = useSharedValue(x);
  const shownWidth = useSharedValue(width);
  useEffect(() => {
    const slide = { duration: reduceMotion ? 0 : 220, easing: Easing.out(Easing.cubic) };
    shownX.set(withTiming(x, slide));
    shownWidth.set(withTiming(width, slide));
  }, [reduceMotion, shownWidth, shownX, width, x]);
  const style = useAnimatedStyle(() => ({ transform: [{ translateX: shownX.get() }], width: shownWidth.get() }));
  return <Animated.View style={[styles.indicator, { backgroundColor: colors.accent }, style]} testID={testID} />;
}

const styles = StyleSheet.create({
  scroller: {
    ...solid,
    marginHorizontal: -spacing.md,
  },
  row: { gap: spacing.md, paddingHorizontal: spacing.md },
  tab: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xxs,
    justifyContent: 'center',
    minHeight: 44,
  },
  pressed: { opacity: 0.64 },
  label: { fontFamily: typography.medium, fontSize: 16.5, lineHeight: 22 },
  smallLabel: { fontSize: 15 },
  selectedLabel: { fontFamily: typography.bold },
  indicator: { borderRadius: radii.pill, bottom: 2, height: 2.5, left: 0, pointerEvents: 'none', position: 'absolute' },
});
