import { useRouter } from 'expo-router';
import { useConfirmDiscard } from '../dialogs/useConfirmDiscard';
import { useWhenHere } from '../tasks/useWhenHere';
import { useBottomSheetLifecycle, type BottomSheetLifecycle } from './useBottomSheetLifecycle';

export type RoutedBottomSheet = BottomSheetLifecycle & {
  /** False while edits are unsaved, so that a swipe asks first. */
  dismissible: boolean;
  /** Closes the sheet. If edits would be lost, asks first. Resolves to whether it closes. */
  requestClose: () => Promise<boolean>;
};

/** For a sheet with its own route. After closing, it goes back one route. */
export function useRoutedBottomSheet(hasUnsavedChanges: boolean, onClose?: () => void): RoutedBottomSheet {
  const router = useRouter();
  const confirmDiscard = useConfirmDiscard();
  const whenHere = useWhenHere();
  const lifecycle = useBottomSheetLifecycle(onClose ?? (() => whenHere(router.back)));

  const requestClose = async () => {
    const mayClose = !hasUnsavedChanges || (await confirmDiscard());
    if (mayClose) lifecycle.dismiss();
    return mayClose;
  };

  return { ...lifecycle, dismissible: !hasUnsavedChanges, requestClose };
}
