import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import SlidersIcon from 'lucide-react-native/icons/sliders-horizontal';
import { useRef, useState } from 'react';
import { StyleSheet, type View } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import type { AppIcon } from '../icon';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { useYouModal } from '../youModal';
import type { SelectOption } from './OptionChoiceGroup';
import { OptionPopover } from './OptionPopover';
import { OptionSheet } from './OptionSheet';
import { SheetSelectTrigger } from './SheetSelectTrigger';

type OptionSelectProps<Value extends string = string> = {
  value: Value;
  options: readonly SelectOption<Value>[];
  onChange: (value: Value) => void;
  title: string;
  accessibilityLabel?: string;
  disabled?: boolean;
  icon?: AppIcon;
  /** A floating list beside the control, or a full-width row that opens a sheet. */
  presentation?: 'popover' | 'sheet';
  surface?: 'secondary' | 'card';
};

/** Shows the current choice and lets the user change it. */
export function OptionSelect<Value extends string>({
  presentation = 'popover',
  onChange,
  ...props
}: OptionSelectProps<Value>) {
  // Only a value of `options` can be chosen.
  const choose = (value: string) => onChange(value as Value);
  return presentation === 'sheet' ? (
    <SheetSelect {...props} onChange={choose} />
  ) : (
    <PopoverSelect {...props} onChange={choose} />
  );
}

function SheetSelect({ value, options, onChange, title, ...trigger }: OptionSelectProps) {
  const youModal = useYouModal();
  const [isOpen, setOpen] = useState(false);
  // Inside the You modal the list is a page of its own: no sheet opens over that sheet.
  const open = () =>
    youModal ? youModal.push({ kind: 'option-picker', onChange, options, title, value }) : setOpen(true);

  return (
    <>
      <SheetSelectTrigger
        {...trigger}
        drillIn={youModal !== null}
        {...getLabel({ options, title, value })}
        onPress={open}
      />
      {!youModal && (
        <OptionSheet
          onChange={onChange}
          onClose={() => setOpen(false)}
          options={options}
          title={title}
          value={value}
          visible={isOpen}
        />
      )}
    </>
  );
}

function PopoverSelect({
  value,
  options,
  onChange,
  title,
  accessibilityLabel,
  disabled = false,
  icon: Icon = SlidersIcon,
}: OptionSelectProps) {
  const { colors } = useAppTheme();
  const { label, muted } = getLabel({ options, title, value });
  const trigger = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <AppPressable
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ expanded: isOpen }}
        disabled={disabled}
        onPress={() => setOpen(true)}
        ref={trigger}
        style={({ pressed }) => [
          styles.trigger,
          { backgroundColor: colors.cardSecondary },
          pressed && styles.pressed,
          disabled && styles.disabled,
        ]}
      >
        <Icon color={colors.muted} size={17} />
        <AppText color={muted ? 'muted' : 'default'} fits={1} style={styles.label} variant="caption">
          {label}
        </AppText>
        <ChevronDownIcon color={colors.muted} size={16} />
      </AppPressable>
      {isOpen && (
        <OptionPopover
          onChoose={(option) => {
            close();
            onChange(option.value);
          }}
          onClose={close}
          options={options}
          title={title}
          trigger={trigger}
          value={value}
        />
      )}
    </>
  );
}

/** While nothing is chosen, the control shows what it is for. */
function getLabel({ options, title, value }: Pick<OptionSelectProps, 'options' | 'title' | 'value'>) {
  const selected = options.find((option) => option.value === value);
  const muted = !selected && value === '';
  return { label: selected?.label ?? (muted ? title : value), muted };
}

const styles = StyleSheet.create({
  trigger: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.xs,
    maxWidth: '100%',
    minHeight: 48,
    paddingHorizontal: spacing.sm,
  },
  pressed: { opacity: 0.64 },
  disabled: { opacity: 0.46 },
  label: { flexShrink: 1, fontFamily: typography.medium },
});
