/*
 * Shows groups of actions in a bottom sheet and runs the chosen one after the sheet has gone. A
 * press on a row notes the action in a ref and asks the owner to close. The owner sets `visible`
 * to false, the modal closes and calls `onClosed`, and there the noted action runs. The rows do
 * not follow their props while the sheet is hidden, so what is on show stays the same during
 * closing.
 */
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import type { AppIcon } from '../icon';
import { BottomSheetScrollView } from '../sheet/BottomSheetBody';
import { BottomSheetModal } from '../sheet/BottomSheetModal';
import { BottomSheetScaffold } from '../sheet/BottomSheetScaffold';
import { spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { ButtonGroup } from './ButtonGroup';

/**
 * One row of the sheet.
 */
export type ActionSheetAction = {
  label: string;
  icon: AppIcon;
  /** Runs after the sheet has closed, so it may open a sheet, a dialog or a screen. */
  onPress: () => void;
  /** A current value or state, at the end of the row. */
  detail?: string;
  /**
   * Marks the row as the current choice. It has no effect on a destructive action.
   */
  active?: boolean;
  destructive?: boolean;
  disabled?: boolean;
};

/**
 * The owner holds the open state. `onClose` has to lead to `visible` being false, or a chosen
 * action waits without running.
 */
type ActionSheetProps = {
  groups: readonly (readonly ActionSheetAction[])[];
  visible: boolean;
  onClose: () => void;
};

export function ActionSheet({ groups, visible, onClose }: ActionSheetProps) {
  const { t } = useTranslation();
  // A ref, because a second press must see the choice at once, before any new render.
  const chosen = useRef<(() => void) | null>(null);

  const choose = (action: ActionSheetAction) => {
    // The first choice wins. The rows can still be pressed while the sheet closes, and without
    // this line a second press would replace the action.
    if (chosen.current) return;
    chosen.current = action.onPress;
    onClose();
  };

  // Called after each closing, with or without a choice. Without one the ref is null and nothing
  // runs.
  const runChosen = () => {
    const run = chosen.current;
    // Emptied before the action runs, so that the next opening can take a choice even if the
    // action throws.
    chosen.current = null;
    run?.();
  };

  return (
    <BottomSheetModal onClose={onClose} onClosed={runChosen} testID="more-actions-sheet" visible={visible}>
      <BottomSheetScaffold onClose={onClose} title={t('common.moreActions')}>
        <BottomSheetScrollView bounces={false} contentContainerStyle={styles.groups}>
          <ActionGroups groups={groups} onChoose={choose} visible={visible} />
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

/**
 * `visible` is not drawn. The comparison of `memo` needs it to decide whether the rows may change.
 */
type ActionGroupsProps = {
  groups: ActionSheetProps['groups'];
  visible: boolean;
  onChoose: (action: ActionSheetAction) => void;
};

// Owners forget the item as soon as the sheet closes. The rows keep their content until the sheet is gone.
const ActionGroups = memo(
  function ActionGroups({ groups, onChoose }: ActionGroupsProps) {
    // The comparison below looks at `visible` alone. While it is true the rows are drawn anew with
    // their owner, and while it is false they keep their last content. Keys are positions, so two
    // actions with the same label do not clash.
    return groups
      .filter((group) => group.length > 0)
      .map((group, index) => (
        <ButtonGroup key={index}>
          {group.map((action, position) => (
            <ActionRow action={action} key={position} onPress={() => onChoose(action)} />
          ))}
        </ButtonGroup>
      ));
  },
  (_shown, next) => !next.visible,
);

function ActionRow({ action, onPress }: { action: ActionSheetAction; onPress: () => void }) {
  const { colors } = useAppTheme();
  const { label, icon: Icon, detail, destructive = false, disabled = false } = action;
  // Destructive beats active, for the bar and the colours as well as for the selected state that
  // screen readers get.
  const isActive = action.active === true && !destructive;
  // The added `0A` is the alpha in hex, 10 of 255 or about 4 %, so `danger` must be a colour of
  // six hex digits.
  const background = destructive ? `${colors.danger}0A` : isActive ? colors.accentSoft : colors.cardSecondary;
  return (
    <AppPressable
      accessibilityState={isActive ? { selected: true } : undefined}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: background },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      {isActive && (
        <View style={[styles.activeBar, { backgroundColor: colors.accent }]} testID="more-action-active-bar" />
      )}
      <Icon color={destructive ? colors.danger : isActive ? colors.accent : colors.muted} size={20} />
      <View style={styles.texts}>
        <AppText color={destructive ? 'danger' : 'default'} style={styles.label} variant="label">
          {label}
        </AppText>
        {detail !== undefined && (
          <AppText
            color={isActive ? 'accent' : 'muted'}
            numberOfLines={1}
            style={[styles.detail, isActive && styles.activeDetail]}
            variant="caption"
          >
            {detail}
          </AppText>
        )}
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  groups: { gap: spacing.sm, paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 52,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
  },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.42 },
  activeBar: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', top: 0, width: 3 },
  /** A detail that has no room beside the label stands below it. */
  texts: { alignItems: 'center', columnGap: spacing.sm, flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  label: { flexGrow: 1, flexShrink: 1, fontFamily: typography.medium },
  detail: { maxWidth: '100%' },
  activeDetail: { fontFamily: typography.semibold },
});
