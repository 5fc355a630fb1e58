import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type LayoutChangeEvent } from 'react-native';
import { useTranslation } from 'react-i18next';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { LIBRARY_KINDS, type LibraryKind } from '../librarySession';

type Place = { x: number; width: number };

type LibraryKindTabsProps = { value: LibraryKind; onChange: (kind: LibraryKind) => void };

export function LibraryKindTabs({ value, onChange }: LibraryKindTabsProps) {
  const { t } = useTranslation();
  const [places, setPlaces] = useState<Partial<Record<LibraryKind, Place>>>({});
  const place = places[value];
  const row = useRef<ScrollView>(null);
  const x = place?.x;
  useEffect(() => {
    if (x !== undefined) row.current?.scrollTo({ x: x - spacing.xl });
  }, [x]);

  const remember = (kind: LibraryKind, { nativeEvent: { layout } }: LayoutChangeEvent) =>
    setPlaces((known) => {
      const { x, width } = layout;
      return known[kind]?.x === x && known[kind].width === width ? known : { ...known, [kind]: { x, width } };
    });

  // Long names and large text don't fit into a phone: the row then scrolls.
  return (
    <ScrollView
      accessibilityRole="tablist"
      contentContainerStyle={styles.row}
      horizontal
      ref={row}
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
    >
      {LIBRARY_KINDS.map((kind) => {
        const isSelected = kind === value;
        return (
          <AppPressable
            accessibilityRole="tab"
            accessibilityState={{ selected: isSelected }}
            key={kind}
            onLayout={(event) => remember(kind, event)}
            onPress={() => !isSelected && onChange(kind)}
            style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
            testID={`library-kind-${kind}`}
          >
            <AppText
              color={isSelected ? 'default' : 'muted'}
              maxFontSizeMultiplier={1.3}
              numberOfLines={1}
              style={[styles.label, isSelected && styles.selectedLabel]}
            >
              {t(`library.${kind}`)}
            </AppText>
          </AppPressable>
        );
      })}
      {place && <SelectionIndicator {...place} />}
    </ScrollView>
  );
}

/** Slides to the chosen tab, and takes its width. */
function SelectionIndicator({ x, width }: Place) {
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
  return <Animated.View style={[styles.indicator, { backgroundColor: colors.accent }, style]} />;
}

const styles = StyleSheet.create({
  scroller: { marginHorizontal: -spacing.md },
  row: { gap: spacing.md, paddingHorizontal: spacing.md },
  tab: { alignItems: 'center', justifyContent: 'center', minHeight: 44, minWidth: 44 },
  pressed: { opacity: 0.64 },
  label: { fontFamily: typography.medium, fontSize: 16.5, lineHeight: 22 },
  selectedLabel: { fontFamily: typography.bold },
  indicator: { borderRadius: radii.pill, bottom: 2, height: 2.5, left: 0, pointerEvents: 'none', position: 'absolute' },
});
