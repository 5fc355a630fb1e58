import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { useSelectedSegmentColor } from '../controls/SegmentedControl';
import { getWidthInEms } from '../evenLabels';
import type { AppIcon } from '../icon';
import { SEGMENTED_CONTROL_STACK_MAX_WIDTH } from '../layout/narrowForms';
import { useTextScale } from '../textSize';
import { primitiveColors, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { LibrarySelect } from './LibrarySelect';

const SELECT_MIN_FONT_SCALE = 1.8;
const LABEL_SIZE = 12.5;
const LARGEST_LABEL_SCALE = 1.25;
/** Labels that don't fit get smaller, but no smaller than this. */
const SMALLEST_LABEL_SCALE = 0.75;
const SEGMENT_PADDING = 8;
const ICON_SIZE = 12;
const ICON_GAP = 4;

type ToolbarSegmentOption<Value extends string = string> = {
  value: Value;
  label: string;
  icon?: AppIcon;
  /** 0 is shown, null is not. */
  count?: number | null;
};

type ToolbarSegmentedControlProps<Value extends string> = {
  accessibilityLabel: string;
  options: readonly ToolbarSegmentOption<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  /** From `getSearchWidth`, for a toolbar with a search. */
  searchWidth?: number;
};

/** A small segmented control for a toolbar. In windows too narrow for its labels it is a select. */
export function ToolbarSegmentedControl<Value extends string>({
  accessibilityLabel,
  options,
  value,
  onChange,
  searchWidth = 0,
}: ToolbarSegmentedControlProps<Value>) {
  const { colors } = useAppTheme();
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const labelsWidth = options.reduce((sum, { label }) => sum + getWidthInEms(label), 0) * LABEL_SIZE;
  const iconsWidth = options.filter(({ icon }) => icon).length * (ICON_SIZE + ICON_GAP);
  const room = width - searchWidth - 4 * spacing.md - options.length * 2 * SEGMENT_PADDING - iconsWidth;
  const isTight = SMALLEST_LABEL_SCALE * Math.min(fontScale, LARGEST_LABEL_SCALE) * labelsWidth > room;
  if (width < SEGMENTED_CONTROL_STACK_MAX_WIDTH && (isTight || fontScale >= SELECT_MIN_FONT_SCALE)) {
    const labelled = options.map(({ value, label, count }) => ({
      value,
      label: count == null ? label : `${label} (${count})`,
    }));
    return (
      <LibrarySelect
        onChange={onChange}
        options={labelled}
        shortText={searchWidth > 0 ? options.find((option) => option.value === value)?.label : undefined}
        title={accessibilityLabel}
        value={value}
      />
    );
  }
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="tablist"
      style={[styles.track, { backgroundColor: colors.hoverSurface }]}
    >
      {options.map((option) => (
        <Segment
          isSelected={option.value === value}
          key={option.value}
          onPress={() => onChange(option.value)}
          option={option}
        />
      ))}
    </View>
  );
}

type SegmentProps = { option: ToolbarSegmentOption; isSelected: boolean; onPress: () => void };

function Segment({ option: { label, icon: Icon, count }, isSelected, onPress }: SegmentProps) {
  const { colors } = useAppTheme();
  const backgroundColor = useSelectedSegmentColor();
  return (
    <AppPressable
      accessibilityLabel={count == null ? label : `${label}, ${count}`}
      accessibilityRole="tab"
      accessibilityState={{ selected: isSelected }}
      hitSlop={HIT_SLOP}
      onPress={onPress}
      style={({ pressed }) => [
        styles.segment,
        isSelected ? [styles.selected, { backgroundColor }] : pressed && styles.pressed,
      ]}
    >
      <View style={styles.name}>
        {Icon && <Icon color={isSelected ? colors.accent : colors.muted} size={ICON_SIZE} strokeWidth={2.2} />}
        <AppText
          color={isSelected ? 'default' : 'muted'}
          maxFontSizeMultiplier={LARGEST_LABEL_SCALE}
          fits={1}
          style={[styles.label, isSelected && styles.selectedLabel]}
          variant="caption"
        >
          {label}
        </AppText>
      </View>
      {count != null && (
        <>
          <AppText color="muted" maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.count} variant="caption">
            {count}
          </AppText>
          <View style={styles.spare} />
        </>
      )}
    </AppPressable>
  );
}

const SEGMENT_HEIGHT = 30;
const HIT_SLOP = { bottom: 7, left: 2, right: 2, top: 7 };

const styles = StyleSheet.create({
  track: { alignSelf: 'flex-start', borderRadius: 10, flexDirection: 'row', maxWidth: '100%', padding: 3 },
  /** A count without room wraps below the visible line. The name is worth more. */
  segment: {
    alignItems: 'center',
    borderRadius: 8,
    flexDirection: 'row',
    flexShrink: 1,
    flexWrap: 'wrap',
    height: SEGMENT_HEIGHT,
    justifyContent: 'center',
    overflow: 'hidden',
    paddingHorizontal: SEGMENT_PADDING,
  },
  name: { alignItems: 'center', flexDirection: 'row', gap: ICON_GAP, height: SEGMENT_HEIGHT, maxWidth: '100%' },
  selected: { boxShadow: `0 1px 3px ${primitiveColors.ink}1F` },
  pressed: { opacity: 0.64 },
  label: { flexShrink: 1, fontFamily: typography.medium, fontSize: LABEL_SIZE, lineHeight: 17 },
  selectedLabel: { fontFamily: typography.semibold },
  count: {
    fontFamily: typography.medium,
    fontSize: 11,
    fontVariant: ['tabular-nums'],
    lineHeight: 15,
    marginLeft: 4,
  },
  /** Android rounds the sum of the widths. Without this, a count that fits exactly may wrap. */
  spare: { width: 0.1 },
});
