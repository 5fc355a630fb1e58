import { useCallback, useRef } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useOfferNextStep } from '@/ui/dialogs/useOfferNextStep';
import { openExportResult } from '../records/openExportResult';

type Outcome = { title: string; description: string; /** What was made at the destination. */ address?: string | null };

/**
 * Tells that something was sent. The sheet closes with the notice, unless the listener opens the result. If two things
 * are sent at once, the second notice waits until the first is closed.
 */
export function useTellOutcome(closeSheet: () => void): (outcome: Outcome) => void {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const offer = useOfferNextStep();
  const notices = useRef({ last: Promise.resolve(), count: 0 });
  return useCallback(
    (outcome) => {
      const show = async ({ address, ...texts }: Outcome): Promise<void> => {
        const opens = address
          ? await offer({ ...texts, confirmLabel: t('clipExport.openResult'), cancelLabel: t('common.done') })
          : await new Promise<false>((resolve) =>
              alert({ ...texts, confirmLabel: t('common.done'), onClose: () => resolve(false) }),
            );
        notices.current.count--;
        if (address && opens) await openExportResult(address);
        else if (notices.current.count === 0) closeSheet();
      };
      notices.current.count++;
      notices.current.last = notices.current.last.then(() => show(outcome));
    },
    [alert, closeSheet, offer, t],
  );
}
