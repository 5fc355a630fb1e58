import type { TFunction } from 'i18next';
import type { AccessibilityActionEvent } from 'react-native';

const ACTION = 'showMoreActions';

/** Props of a card that opens its more actions on a long press. Screen readers get a named action instead. */
export function offerMoreActions(onLongPress: (() => void) | undefined, t: TFunction) {
  if (!onLongPress) return null;
  return {
    accessibilityActions: [{ name: ACTION, label: t('common.moreActions') }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => {
      if (nativeEvent.actionName === ACTION) onLongPress();
    },
    onLongPress,
  };
}
