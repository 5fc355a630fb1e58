import { useConfirmDiscard } from '@/ui/dialogs/useConfirmDiscard';
import { useBottomSheetLifecycle, type BottomSheetLifecycle } from '@/ui/sheet/useBottomSheetLifecycle';
import { useLeaveModalPage } from './leaveModalPage';
import { useLeaveGuard } from './useLeaveGuard';

export type RoutedBottomSheet = BottomSheetLifecycle & {
  /** False while edits are unsaved, so that a swipe can't drop them. */
  dismissible: boolean;
  /** Closes the sheet. If edits would be lost, asks first. Resolves to whether it closes. */
  requestClose: () => Promise<boolean>;
};

type RoutedBottomSheetOptions = {
  hasUnsavedChanges?: boolean;
  /** Called once the sheet has closed. Without it, the page goes. */
  onClose?: () => void;
};

/** For a sheet with its own route. */
export function useRoutedBottomSheet({
  hasUnsavedChanges = false,
  onClose,
}: RoutedBottomSheetOptions = {}): RoutedBottomSheet {
  const leavePage = useLeaveModalPage();
  const confirmDiscard = useConfirmDiscard();
  const lifecycle = useBottomSheetLifecycle(onClose ?? leavePage);
  useLeaveGuard(hasUnsavedChanges && lifecycle.visible, confirmDiscard);

  const requestClose = async () => {
    const mayClose = !hasUnsavedChanges || (await confirmDiscard());
    if (mayClose) lifecycle.dismiss();
    return mayClose;
  };

  return { ...lifecycle, dismissible: !hasUnsavedChanges, requestClose };
}
