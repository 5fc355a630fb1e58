import { apiClient } from '@/core/client/apiClient';
import type { ReplyEnvelope } from '@/core/client/records/common';
import type { ExportRecord } from '@/core/client/records/exports';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { invalidateExportRecords, type ExportTarget } from '../records/exportRecords';
import { useConfirmResend } from '../sheet/useConfirmResend';
import type { ExportSheet } from '../sheet/useExportSheet';
import { useOfferConnections } from '../sheet/useOfferConnections';
import { useTellOutcome } from '../sheet/useTellOutcome';

type Counts = { count: number; skipped: number; sent: number };

/** Sends clips to a service. Each call throws what went wrong, unless the listener was told already. */
export function useClipSends(sheet: ExportSheet) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const confirmResend = useConfirmResend();
  const offerConnections = useOfferConnections({ area: 'clipExport', openAfterClose: sheet.openAfterClose });
  const tellOutcome = useTellOutcome(sheet.dismiss);

  const tellFailure = async (reply: Partial<ReplyEnvelope> = {}) => {
    if (await offerConnections(reply)) return;
    const { errorCode = 'unknown', errorMessage } = reply;
    throw new Error(errorMessage || (textOf('clipExport.errors', errorCode) ?? t('clipExport.errors.unknown')));
  };

  const tellSent = (target: ExportTarget, counts: Counts, address?: string) => {
    const suffix = counts.sent > 0 ? 'WithSent' : '';
    if (target === 'obsidian') {
      tellOutcome({
        title: t('clipExport.obsidianQueuedTitle'),
        description: t(`clipExport.obsidianQueuedDescription${suffix}`, counts),
      });
    } else {
      tellOutcome({
        title: t('clipExport.sentTitle'),
        description: t(`clipExport.sentDescription${suffix}`, counts),
        address,
      });
    }
  };

  return {
    /** `record` tells of an earlier send, `notionDatabase` where Notion would put the clip now. */
    async sendClip(id: number, target: ExportTarget, record: ExportRecord | null, notionDatabase: string | null) {
      // Readwise merges a highlight that it already has.
      if (target !== 'readwise' && !(await confirmResend(record, target, notionDatabase))) return;
      const { data: reply } = await apiClient
        .POST(`/api/user/clips/{id}/send/${target}`, { params: { path: { id } } })
        .finally(() => void invalidateExportRecords());
      if (!reply?.success || reply.result == null) return tellFailure(reply);
      const address = typeof reply.result === 'string' ? reply.result : undefined;
      tellSent(target, { count: 1, sent: 0, skipped: 0 }, address);
    },

    async sendClipsOfEpisode(episodeId: string, target: ExportTarget, onlyUnsent: boolean) {
      const { data: reply } = await apiClient
        .POST(`/api/user/clips/by-episode/send/${target}`, { body: { episodeId, options: { onlyUnsent } } })
        .finally(() => void invalidateExportRecords());
      if (reply?.errorCode === 'no-unsent-clips') return alert({ title: t('clipExport.errors.no-unsent-clips') });
      if (!reply?.success || !reply.result) return tellFailure(reply);
      const { alreadyExportedCount = 0, successCount, unexportableClipCount, url } = reply.result;
      tellSent(target, { count: successCount, sent: alreadyExportedCount, skipped: unexportableClipCount }, url);
    },
  };
}
