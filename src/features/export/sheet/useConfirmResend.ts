import { useCallback } from 'react';
import type { ExportRecord } from '@/core/client/records/exports';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { isSameNotionDestination } from '../records/exportRecords';
import { useDescribeExportRecord } from '../records/useDescribeExportRecord';

/** Asks before something is sent to the same place again. `notionDatabase` is where it would go now. */
export function useConfirmResend() {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const describe = useDescribeExportRecord();
  return useCallback(
    async (
      record: ExportRecord | null,
      label: 'notion' | 'obsidian' | 'reader',
      notionDatabase: string | null = null,
    ): Promise<boolean> => {
      if (!record || (label === 'notion' && !isSameNotionDestination(record, notionDatabase))) return true;
      const texts =
        label === 'obsidian' && record.status === 'pending'
          ? 'exportRecords.alreadyQueued.obsidian'
          : (`exportRecords.alreadySent.${label}` as const);
      return confirm({
        title: t(`${texts}.title`),
        description: t(`${texts}.description`, { record: describe(record, label) }),
        confirmLabel: t('exportRecords.sendAgain'),
      });
    },
    [confirm, describe, t],
  );
}
