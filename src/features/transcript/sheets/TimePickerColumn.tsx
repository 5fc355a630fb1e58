import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View, type AccessibilityActionEvent, type ScrollViewProps } from 'react-native';
import { adjustableKeys } from '@/platform/adjustableValue';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const ROW_HEIGHT = 44;
/** A slower lift is no throw: the wheel rests where it is. */
const REST_SPEED = 0.05;

type TimePickerColumnProps = {
  label: string;
  /** From 0 up by 1. */
  values: number[];
  value: number;
  onChange: (value: number) => void;
};

const toDigits = (value: number) => String(value).padStart(2, '0');

/** A wheel of numbers: the one in the middle is chosen. */
export function TimePickerColumn({ label, values, value, onChange }: TimePickerColumnProps) {
  const { colors } = useAppTheme();
  const wheel = useRef<ScrollView>(null);

  useEffect(() => {
    const frame = requestAnimationFrame(() => wheel.current?.scrollTo({ animated: false, y: value * ROW_HEIGHT }));
    return () => cancelAnimationFrame(frame);
  }, [value]);

  const pickIndex = (index: number) => values[Math.min(values.length - 1, Math.max(0, index))]!;
  const readRest = (offset: number) => {
    const picked = pickIndex(Math.round(offset / ROW_HEIGHT));
    if (picked !== value) onChange(picked);
  };
  const handleLift: ScrollViewProps['onScrollEndDrag'] = ({ nativeEvent: { contentOffset, velocity } }) => {
    if (Math.abs(velocity?.y ?? 0) < REST_SPEED) readRest(contentOffset.y);
  };
  const step = (action: string) => onChange(pickIndex(values.indexOf(value) + (action === 'increment' ? 1 : -1)));
  const handleAction = ({ nativeEvent }: AccessibilityActionEvent) => step(nativeEvent.actionName);

  return (
    // A screen reader meets one control. On the scroll view itself, Android would ignore these actions.
    <View
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      accessibilityLabel={label}
      accessibilityRole="adjustable"
      accessible
      aria-valuemax={values.at(-1)}
      aria-valuemin={0}
      aria-valuenow={value}
      onAccessibilityAction={handleAction}
      style={styles.column}
      {...adjustableKeys(step)}
    >
      <AppText color="muted" fits={1} maxFontSizeMultiplier={growth.half} style={styles.label} variant="caption">
        {label}
      </AppText>
      <View
        importantForAccessibility="no-hide-descendants"
        style={[styles.viewport, { backgroundColor: colors.background, borderColor: colors.border }]}
      >
        <ScrollView
          bounces={false}
          contentContainerStyle={styles.content}
          decelerationRate="fast"
          onMomentumScrollEnd={({ nativeEvent }) => readRest(nativeEvent.contentOffset.y)}
          onScrollEndDrag={handleLift}
          overScrollMode="never"
          ref={wheel}
          showsVerticalScrollIndicator={false}
          snapToAlignment="start"
          snapToInterval={ROW_HEIGHT}
        >
          {values.map((number) => (
            <AppPressable
              accessibilityLabel={`${label} ${toDigits(number)}`}
              accessibilityState={{ selected: number === value }}
              key={number}
              onPress={() => onChange(number)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <AppText
                maxFontSizeMultiplier={growth.half}
                style={styles.digits}
                variant={number === value ? 'title' : 'body'}
              >
                {toDigits(number)}
              </AppText>
            </AppPressable>
          ))}
        </ScrollView>
        <View style={[styles.band, { borderColor: colors.border }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderTopWidth: StyleSheet.hairlineWidth,
    height: ROW_HEIGHT,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: ROW_HEIGHT,
  },
  column: { flex: 1, gap: spacing.xxs },
  content: { paddingVertical: ROW_HEIGHT },
  digits: { fontVariant: ['tabular-nums'] },
  label: { textAlign: 'center' },
  pressed: { opacity: 0.65 },
  row: { alignItems: 'center', height: ROW_HEIGHT, justifyContent: 'center' },
  viewport: { borderRadius: radii.sm, borderWidth: 1, height: 3 * ROW_HEIGHT, overflow: 'hidden' },
});
