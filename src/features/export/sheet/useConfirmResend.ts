import { useCallback } from 'react';
import type { ExportRecord } from '@/core/client/records/exports';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { readConnections } from '../records/earlierExports';
import { isSameNotionDestination, readNotionDatabaseIds } from '../records/exportRecords';
import { useDescribeExportRecord } from '../records/useDescribeExportRecord';

/** Asks before something is sent to the same place again. */
export function useConfirmResend() {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const describe = useDescribeExportRecord();
  return useCallback(
    async (record: ExportRecord | null, label: 'notion' | 'obsidian' | 'reader'): Promise<boolean> => {
      if (!record) return true;
      if (label === 'notion') {
        const databases = readNotionDatabaseIds((await readConnections())?.notion?.config);
        if (!isSameNotionDestination(record, databases[record.itemType])) return true;
      }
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
