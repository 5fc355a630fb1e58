/*
 * Holds the open state for an action sheet and draws the control that opens it. Choosing an action
 * and running it is left to the sheet.
 */
import { useState, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '../Button';
import { EllipsisIcon } from '../drawing/DotIcons';
import { ActionSheet, type ActionSheetAction } from './ActionSheet';

type MoreActionsProps = {
  groups: readonly (readonly ActionSheetAction[])[];
  iconOnly?: boolean;
  /**
   * Replaces the standard button and must call `open` itself. `iconOnly` and `triggerStyle` then
   * have no effect.
   */
  renderTrigger?: (open: () => void) => ReactNode;
  triggerStyle?: StyleProp<ViewStyle>;
};

/** A button that opens a sheet of further actions. Draws nothing when there are no actions. */
export function MoreActions({ groups, iconOnly = false, renderTrigger, triggerStyle }: MoreActionsProps) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // Empty groups are dropped first, so a list of nothing but empty groups counts as no actions.
  const filled = groups.filter((group) => group.length > 0);
  // Has to stay below the hooks, which must run on every render.
  if (filled.length === 0) return null;
  const open = () => setOpen(true);
  return (
    <>
      {renderTrigger ? (
        renderTrigger(open)
      ) : (
        <AppButton
          icon={EllipsisIcon}
          iconOnly={iconOnly}
          label={t('common.moreActions')}
          onPress={open}
          style={triggerStyle}
          variant="outline"
        />
      )}
      <ActionSheet groups={filled} onClose={() => setOpen(false)} visible={isOpen} />
    </>
  );
}
