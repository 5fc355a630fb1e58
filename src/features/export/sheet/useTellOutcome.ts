import { useCallback } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { openExportResult } from '../records/openExportResult';

type Outcome = { title: string; description: string; /** What was made at the destination. */ address?: string | null };

/** Tells that something was sent. The sheet closes with the notice, unless the listener opens the result. */
export function useTellOutcome(closeSheet: () => void): (outcome: Outcome) => void {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  return useCallback(
    ({ address, ...texts }) => {
      if (!address) return alert({ ...texts, confirmLabel: t('common.done'), onClose: closeSheet });
      void confirm({ ...texts, confirmLabel: t('clipExport.openResult'), cancelLabel: t('common.done') }).then(
        (opens) => (opens ? openExportResult(address) : closeSheet()),
      );
    },
    [alert, closeSheet, confirm, t],
  );
}
