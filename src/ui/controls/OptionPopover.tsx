import { useContext, useRef, useState, type RefObject } from 'react';
import { Modal, ScrollView, StyleSheet, useWindowDimensions, View, type LayoutChangeEvent } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { useEscapeHandler } from '../keyboard/KeyboardShortcutsProvider';
import { NO_INSETS, useWindowSafeAreaInsets } from '../layout/environment';
import { BottomSheetBodyContext } from '../sheet/sheetContext';
import { SecondPressCover } from '../tasks/SecondPressCover';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import type { SelectOption } from './OptionChoiceGroup';
import { getPanelPlace, type Box } from './panelPlace';

type OptionPopoverProps = {
  trigger: RefObject<View | null>;
  title: string;
  options: readonly SelectOption[];
  value: string;
  onChoose: (option: SelectOption) => void;
  onClose: () => void;
};

/** A floating list beside the control that opened it. Mounted while open. */
export function OptionPopover({ trigger, title, options, value, onChoose, onClose }: OptionPopoverProps) {
  const { colors } = useAppTheme();
  const window = useWindowDimensions();
  const insets = useWindowSafeAreaInsets() ?? NO_INSETS;
  const layer = useRef<View>(null);
  const [anchor, setAnchor] = useState<Box | null>(null);
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);
  useEscapeHandler(onClose);

  const sheet = useContext(BottomSheetBodyContext);
  // On a phone, a sheet is a window of its own, and its views are measured from its corner.
  const measureAnchor = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    (sheet ?? layer).current?.measureInWindow((left, top, ownWidth, ownHeight) =>
      trigger.current?.measureInWindow((x, y, width, height) =>
        setAnchor({
          x: x - left + (layout.width - ownWidth) / 2,
          y: y - top + layout.height - ownHeight,
          width,
          height,
        }),
      ),
    );

  const limits = {
    minWidth: 240,
    maxWidth: Math.min(360, window.width - 2 * spacing.lg),
    maxHeight: Math.min(420, window.height - insets.top - insets.bottom - 2 * spacing.xl),
  };
  const place = anchor && size ? getPanelPlace(anchor, size, window, insets) : styles.unplaced;

  return (
    <Modal
      animationType="none"
      navigationBarTranslucent
      onRequestClose={onClose}
      statusBarTranslucent
      transparent
      visible
    >
      <View onLayout={measureAnchor} ref={layer} style={styles.layer}>
        <AppPressable accessible={false} tabIndex={-1} onPress={onClose} style={StyleSheet.absoluteFill} />
        <View
          accessibilityLabel={title}
          accessibilityRole="radiogroup"
          onLayout={({ nativeEvent: { layout } }) => setSize((known) => known ?? layout)}
          style={[
            styles.panel,
            {
              backgroundColor: colors.card,
              borderColor: colors.border,
              boxShadow: `0 8px 24px ${colors.foreground}24`,
            },
            limits,
            place,
          ]}
          testID="option-sheet"
        >
          <OptionList onChoose={onChoose} options={options} value={value} />
        </View>
        <SecondPressCover opened />
      </View>
    </Modal>
  );
}

type OptionListProps = Pick<OptionPopoverProps, 'onChoose' | 'options' | 'value'>;

/** A long list opens with the current choice in its middle. */
function OptionList({ onChoose, options, value }: OptionListProps) {
  const list = useRef<ScrollView>(null);
  const measured = useRef({ choiceMiddle: 0, listHeight: 0 });
  const showChoice = (change: Partial<typeof measured.current>) => {
    const { choiceMiddle, listHeight } = Object.assign(measured.current, change);
    list.current?.scrollTo({ animated: false, y: Math.max(0, choiceMiddle - listHeight / 2) });
  };
  const measureChoice = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    showChoice({ choiceMiddle: layout.y + layout.height / 2 });
  return (
    <ScrollView
      bounces={false}
      contentContainerStyle={styles.list}
      onLayout={({ nativeEvent: { layout } }) => showChoice({ listHeight: layout.height })}
      ref={list}
      showsVerticalScrollIndicator={false}
    >
      {options.map((option) => (
        <OptionRow
          isSelected={option.value === value}
          key={option.value}
          onLayout={option.value === value ? measureChoice : undefined}
          onPress={() => onChoose(option)}
          option={option}
        />
      ))}
    </ScrollView>
  );
}

type OptionRowProps = {
  option: SelectOption;
  isSelected: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
  onPress: () => void;
};

function OptionRow({ option, isSelected, onLayout, onPress }: OptionRowProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityRole="radio"
      accessibilityState={{ checked: isSelected }}
      onLayout={onLayout}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        isSelected && { backgroundColor: colors.accentSoft },
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.texts}>
        <AppText variant={isSelected ? 'label' : 'body'}>{option.label}</AppText>
        {option.description != null && (
          <AppText color="muted" variant="caption">
            {option.description}
          </AppText>
        )}
      </View>
      {isSelected && <View style={[styles.dot, { backgroundColor: colors.accent }]} />}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  panel: { borderRadius: radii.md, borderWidth: 1, overflow: 'hidden', position: 'absolute' },
  unplaced: { opacity: 0 },
  list: { padding: spacing.xs },
  row: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.md,
    minHeight: 48,
    padding: spacing.sm,
  },
  pressed: { opacity: 0.64 },
  texts: { flex: 1, gap: spacing.xxs },
  dot: { borderRadius: 4, height: 8, width: 8 },
});
