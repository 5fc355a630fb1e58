import { useCallback, useRef } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import type { PressedPage } from '@/ui/tasks/useAct';
import { openExportResult } from '../records/openExportResult';

type Outcome = { title: string; description: string; /** What was made at the destination. */ address?: string | null };

/**
 * Tells that something was sent. The sheet closes with the notice, unless the listener opens the result. If two things
 * are sent at once, the second notice waits until the first is closed.
 */
export function useTellOutcome(closeSheet: () => void): (outcome: Outcome, page: PressedPage) => void {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const notices = useRef({ last: Promise.resolve(), count: 0 });
  return useCallback(
    (outcome, page) => {
      const show = async ({ address, ...texts }: Outcome): Promise<void> => {
        // Nobody could answer the question of a page that they have left.
        const opens =
          address && !page.isOver()
            ? await confirm({ ...texts, confirmLabel: t('clipExport.openResult'), cancelLabel: t('common.done') })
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
    [alert, closeSheet, confirm, t],
  );
}
