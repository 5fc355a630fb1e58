import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import CheckIcon from 'lucide-react-native/icons/check';
import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { AppButton } from '../Button';
import { OptionSheet } from '../controls/OptionSheet';
import type { AppIcon } from '../icon';
import { BottomSheetScrollView } from '../sheet/BottomSheetBody';
import { BottomSheetModal } from '../sheet/BottomSheetModal';
import { BottomSheetScaffold } from '../sheet/BottomSheetScaffold';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';

export type LibrarySelectOption<Value extends string = string> = {
  value: Value;
  label: string;
  /** The heading above the next options. */
  group?: string;
};

type LibrarySelectProps<Value extends string> = {
  title: string;
  value: Value;
  options: readonly LibrarySelectOption<Value>[];
  onChange: (value: Value) => void;
  /** Makes the trigger a button with this icon alone. */
  icon?: AppIcon;
  /** Stands before the text of the trigger. */
  labelIcon?: AppIcon;
  /** The text of the trigger, where the label of the choice is too long. */
  shortText?: string;
  /** Draws a dot on the icon. For a choice that differs from the default. */
  active?: boolean;
  disabled?: boolean;
};

/** A choice in a toolbar; its options open in a sheet. */
export function LibrarySelect<Value extends string>({
  title,
  value,
  options,
  onChange,
  icon,
  labelIcon,
  shortText,
  active = false,
  disabled = false,
}: LibrarySelectProps<Value>) {
  const [isOpen, setOpen] = useState(false);
  const text = options.find((option) => option.value === value)?.label ?? value;
  const trigger = { accessibilityLabel: `${title}: ${text}`, disabled, onPress: () => setOpen(true) };
  const sheet = {
    onChange: (chosen: string) => onChange(chosen as Value),
    onClose: () => setOpen(false),
    options,
    title,
    value,
    visible: isOpen,
  };
  return icon ? (
    <>
      <IconTrigger {...trigger} active={active} icon={icon} />
      <OptionSheet {...sheet} />
    </>
  ) : (
    <>
      <LabelTrigger {...trigger} icon={labelIcon} text={shortText ?? text} />
      <GroupedOptionSheet {...sheet} />
    </>
  );
}

type TriggerProps = { accessibilityLabel: string; disabled: boolean; onPress: () => void };

function IconTrigger({
  accessibilityLabel,
  active,
  icon,
  ...press
}: TriggerProps & { active: boolean; icon: AppIcon }) {
  const { colors } = useAppTheme();
  return (
    <View>
      <AppButton {...press} icon={icon} iconOnly label={accessibilityLabel} size="small" variant="ghost" />
      {active && <View style={[styles.dot, { backgroundColor: colors.accent }]} />}
    </View>
  );
}

function LabelTrigger({ icon: Icon, text, ...press }: TriggerProps & { icon?: AppIcon; text: string }) {
  const { colors } = useAppTheme();
  return (
    <AppPressable {...press} style={({ pressed }) => [styles.trigger, pressed && styles.pressed]}>
      {Icon && <Icon color={colors.muted} size={15} />}
      <AppText numberOfLines={1} style={styles.triggerText} variant="label">
        {text}
      </AppText>
      <ChevronDownIcon color={colors.muted} size={15} />
    </AppPressable>
  );
}

type GroupedOptionSheetProps = {
  visible: boolean;
  title: string;
  value: string;
  options: readonly LibrarySelectOption[];
  onChange: (value: string) => void;
  onClose: () => void;
};

function GroupedOptionSheet({ visible, title, value, options, onChange, onClose }: GroupedOptionSheetProps) {
  return (
    <BottomSheetModal onClose={onClose} testID="library-select-sheet" visible={visible}>
      <BottomSheetScaffold onClose={onClose} title={title}>
        <BottomSheetScrollView bounces={false} contentContainerStyle={styles.options}>
          {options.map((option, index) => (
            <View key={option.value}>
              {option.group !== undefined && option.group !== options[index - 1]?.group && (
                <GroupHeading isFirst={index === 0} title={option.group} />
              )}
              <OptionRow
                isSelected={option.value === value}
                label={option.label}
                onPress={() => {
                  onChange(option.value);
                  onClose();
                }}
              />
            </View>
          ))}
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

function GroupHeading({ isFirst, title }: { isFirst: boolean; title: string }) {
  const { colors } = useAppTheme();
  return (
    <AppText
      accessibilityRole="header"
      color="muted"
      style={[styles.heading, !isFirst && [styles.laterHeading, { borderColor: colors.border }]]}
      variant="caption"
    >
      {title}
    </AppText>
  );
}

function OptionRow({ isSelected, label, onPress }: { isSelected: boolean; label: string; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityState={{ selected: isSelected }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.option,
        isSelected && { backgroundColor: colors.cardSecondary },
        pressed && styles.pressed,
      ]}
    >
      <AppText style={[styles.optionText, isSelected && styles.selectedText]}>{label}</AppText>
      {isSelected && <CheckIcon color={colors.accent} size={20} />}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  dot: {
    borderRadius: radii.pill,
    height: 5,
    pointerEvents: 'none',
    position: 'absolute',
    right: 8,
    top: 8,
    width: 5,
  },
  trigger: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: 6,
    maxWidth: '100%',
    minHeight: 44,
    minWidth: 44,
  },
  triggerText: { flexShrink: 1 },
  pressed: { opacity: 0.64 },
  options: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  heading: { paddingBottom: spacing.xxs, paddingHorizontal: spacing.sm, paddingTop: spacing.xxs },
  laterHeading: { borderTopWidth: StyleSheet.hairlineWidth, marginTop: spacing.sm, paddingTop: spacing.sm },
  option: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 48,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  optionText: { flex: 1 },
  selectedText: { fontFamily: typography.semibold },
});
