import { useRouter } from 'expo-router';
import { useTranslation } from 'react-i18next';
import { useConfirmDialog } from '../dialogs/ConfirmDialogProvider';
import { useBottomSheetLifecycle, type BottomSheetLifecycle } from './useBottomSheetLifecycle';

export type RoutedBottomSheet = BottomSheetLifecycle & {
  /** False while edits are unsaved, so that a swipe asks first. */
  dismissible: boolean;
  /** Closes the sheet. If edits would be lost, asks first. Resolves to whether it closes. */
  requestClose: () => Promise<boolean>;
};

/** For a sheet with its own route. After closing, it goes back one route. */
export function useRoutedBottomSheet(hasUnsavedChanges: boolean, onClose?: () => void): RoutedBottomSheet {
  const { t } = useTranslation();
  const router = useRouter();
  const confirm = useConfirmDialog();
  const lifecycle = useBottomSheetLifecycle(onClose ?? (() => router.back()));

  const requestClose = async () => {
    const mayClose =
      !hasUnsavedChanges ||
      (await confirm({
        title: t('common.discardChangesTitle'),
        description: t('common.discardChangesDescription'),
        confirmLabel: t('common.discard'),
        destructive: true,
      }));
    if (mayClose) lifecycle.dismiss();
    return mayClose;
  };

  return { ...lifecycle, dismissible: !hasUnsavedChanges, requestClose };
}
