import { useCallback, useContext } from 'react';
import { NavigationContext } from 'expo-router/react-navigation';
import { useToast } from '../toast/ToastProvider';
import { useAlertDialog, useConfirmDialog } from './ConfirmDialogProvider';
import type { ConfirmDialogOptions } from './DialogWindow';

type Offer = Pick<ConfirmDialogOptions, 'description' | 'confirmLabel' | 'cancelLabel'> & {
  title: string;
  /** The title is enough for who has left: a toast shows it. */
  isBrief?: boolean;
};

/**
 * Tells what came of a task, and offers the next step. Gives true if the listener takes it. If they have left the page
 * meanwhile, it only tells. A sheet that has closed doesn't count as leaving.
 */
export function useOfferNextStep(): (offer: Offer) => Promise<boolean> {
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const toast = useToast();
  const navigation = useContext(NavigationContext);
  return useCallback(
    async ({ title, description, isBrief, ...step }) => {
      if (navigation?.isFocused() !== false) return confirm({ title, description, ...step });
      if (isBrief) toast(title);
      else await new Promise<void>((resolve) => alert({ title, description, onClose: resolve }));
      return false;
    },
    [alert, confirm, navigation, toast],
  );
}
