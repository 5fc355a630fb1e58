import { useCallback, useContext } from 'react';
import { NavigationContext } from 'expo-router/react-navigation';
import { useAlertDialog, useConfirmDialog } from './ConfirmDialogProvider';
import type { ConfirmDialogOptions } from './DialogWindow';

type Offer = Pick<ConfirmDialogOptions, 'title' | 'description' | 'confirmLabel' | 'cancelLabel'>;

/**
 * Tells what came of a task, and offers the next step: true if the listener takes it. Without the offer if they have left
 * the page meanwhile. A sheet may have closed.
 */
export function useOfferNextStep(): (offer: Offer) => Promise<boolean> {
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const navigation = useContext(NavigationContext);
  return useCallback(
    ({ title, description, ...step }) =>
      navigation?.isFocused() === false
        ? new Promise((resolve) => alert({ title, description, onClose: () => resolve(false) }))
        : confirm({ title, description, ...step }),
    [alert, confirm, navigation],
  );
}
