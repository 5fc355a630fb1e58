import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { getEvenScale } from '../evenLabels';
import { SEGMENTED_CONTROL_STACK_MAX_WIDTH } from '../layout/narrowForms';
import { useAppMotion } from '../MotionProvider';
import { growth, useTextScale } from '../textSize';
import { primitiveColors, radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { useRowPlaces, type RowPlace } from '../useRowPlaces';

const STACK_MIN_FONT_SCALE = 1.8;
/** Where the longest label would need smaller letters than this, the segments stand one below the other, too. */
const SMALLEST_LABEL_SCALE = 5 / 6;
/** Of the variant "label". */
const LABEL_SIZE = 15;
const SLIDE_DURATION = 200;
const INSET = 4;
const getGap = () => 0;

type SegmentOption<Value extends string = string> = {
  value: Value;
  label: string;
  /** A short text behind the label: a count of hits. */
  badge?: string | null;
};

type SegmentedControlProps<Value extends string> = {
  options: readonly SegmentOption<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
};

/** One of a few values side by side; in narrow windows with very large text, one below the other. */
export function SegmentedControl<Value extends string>({
  options,
  value,
  onChange,
  disabled = false,
  accessibilityLabel,
}: SegmentedControlProps<Value>) {
  const { colors } = useAppTheme();
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const isNarrow = width < SEGMENTED_CONTROL_STACK_MAX_WIDTH;
  const getLabelScale = (segmentWidth: number) =>
    getEvenScale(
      options.map(({ label }) => label),
      segmentWidth - 2 * spacing.xs,
      LABEL_SIZE * Math.min(fontScale, growth.half),
    );
  const widestShare = (width - 2 * spacing.md - 2 * INSET) / options.length;
  const isStacked =
    isNarrow && (fontScale >= STACK_MIN_FONT_SCALE || getLabelScale(widestShare) < SMALLEST_LABEL_SCALE);
  const { measure, places } = useRowPlaces(options, INSET, getGap);

  const selected = places.get(value);
  const labelScale = isNarrow && !isStacked && selected ? getLabelScale(selected.width) : 1;
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="tablist"
      style={[
        styles.control,
        { backgroundColor: colors.cardSecondary },
        isStacked ? styles.stacked : !isNarrow && styles.hugging,
        disabled && styles.disabled,
      ]}
    >
      {selected && !isStacked && <Indicator place={selected} />}
      {options.map((option) => (
        <Segment
          isDisabled={disabled}
          // Until its place is measured, the selected segment is raised by itself.
          isRaised={option.value === value && (isStacked || !selected)}
          isSelected={option.value === value}
          key={option.value}
          labelScale={labelScale}
          layout={isStacked ? 'stacked' : isNarrow ? 'sharing' : 'wide'}
          onLayout={(event) => measure(option.value, event)}
          onPress={() => onChange(option.value)}
          option={option}
        />
      ))}
    </View>
  );
}

/** Slides to the selected segment. */
function Indicator({ place }: { place: RowPlace }) {
  const backgroundColor = useSelectedSegmentColor();
  const { reduceMotion } = useAppMotion();
  const offset = useSharedValue(place.x);
  const width = useSharedValue(place.width);

  useEffect(() => {
    const duration = reduceMotion ? 0 : SLIDE_DURATION;
    offset.set(withTiming(place.x, { duration }));
    width.set(withTiming(place.width, { duration }));
  }, [offset, width, place.x, place.width, reduceMotion]);

  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }], width: width.get() }));
  return <Animated.View style={[styles.indicator, { backgroundColor }, slide]} />;
}

/** Lighter than the control, so that the selected segment looks raised in dark, too. */
export function useSelectedSegmentColor(): string {
  const { colors, isDark } = useAppTheme();
  return isDark ? `${colors.foreground}1F` : colors.card;
}

type SegmentProps = {
  option: SegmentOption;
  layout: 'wide' | 'sharing' | 'stacked';
  labelScale: number;
  isSelected: boolean;
  isRaised: boolean;
  isDisabled: boolean;
  onLayout: (event: LayoutChangeEvent) => void;
  onPress: () => void;
};

function Segment(props: SegmentProps) {
  const { option, layout, labelScale, isSelected, isRaised, isDisabled, onLayout, onPress } = props;
  const { colors } = useAppTheme();
  const selectedColor = useSelectedSegmentColor();
  const { label, badge } = option;
  return (
    <AppPressable
      accessibilityLabel={badge == null ? undefined : `${label}, ${badge}`}
      accessibilityRole="tab"
      accessibilityState={{ selected: isSelected }}
      disabled={isDisabled}
      onLayout={onLayout}
      onPress={onPress}
      style={({ pressed }) => [
        styles.segment,
        layout === 'sharing' && styles.sharing,
        isRaised && { backgroundColor: selectedColor },
        pressed && styles.pressed,
      ]}
    >
      <AppText
        color={isSelected ? 'default' : 'muted'}
        maxFontSizeMultiplier={layout === 'sharing' ? growth.half : undefined}
        fits={layout === 'wide' ? 1 : 2}
        sizeScale={labelScale}
        style={styles.label}
        variant="label"
      >
        {label}
      </AppText>
      {badge != null && (
        <View style={[styles.badge, { backgroundColor: colors.accentSoft }]}>
          <AppText color="accent" numberOfLines={1} style={styles.badgeText} variant="caption">
            {badge}
          </AppText>
        </View>
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  control: { borderRadius: radii.sm, flexDirection: 'row', padding: INSET },
  // In a sheet it may be wider than its parent. Then its labels get smaller.
  hugging: { alignSelf: 'flex-start', maxWidth: '100%' },
  stacked: { flexDirection: 'column' },
  disabled: { opacity: 0.46 },
  indicator: {
    borderRadius: 7,
    bottom: INSET,
    boxShadow: `0 1px 4px ${primitiveColors.ink}18`,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    top: INSET,
  },
  segment: {
    alignContent: 'center',
    alignItems: 'center',
    borderRadius: 7,
    flexDirection: 'row',
    flexShrink: 1,
    gap: spacing.xs,
    justifyContent: 'center',
    minHeight: 44,
    minWidth: 72,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  // On a phone of 360 points, the longest Japanese label needs nearly the whole third.
  sharing: { flex: 1, minWidth: 0, paddingHorizontal: 6 },
  pressed: { opacity: 0.7 },
  label: { flexShrink: 1, fontFamily: typography.medium, textAlign: 'center' },
  badge: { borderRadius: 6, paddingHorizontal: 6, paddingVertical: 1 },
  badgeText: { fontFamily: typography.semibold, fontSize: 12, lineHeight: 16 },
});
