import { apiClient } from '@/core/client/apiClient';
import type { ExportRecord } from '@/core/client/records/exports';
import { RefusalError } from '@/core/client/refusal';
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

  const tellUnsent = () => alert({ title: t('clipExport.errors.no-unsent-clips') });

  const tellFailure = async (error: unknown) => {
    if (!(error instanceof RefusalError)) throw error;
    if (error.code === 'no-unsent-clips') return tellUnsent();
    if (await offerConnections(error)) return;
    throw new Error(
      error.text ?? textOf('clipExport.errors', error.code ?? 'unknown') ?? t('clipExport.errors.unknown'),
    );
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
      try {
        const { data } = await apiClient.POST(`/api/user/clips/{id}/send/${target}`, { params: { path: { id } } });
        tellSent(target, { count: 1, sent: 0, skipped: 0 }, typeof data === 'string' ? data : undefined);
      } catch (error) {
        await tellFailure(error);
      } finally {
        void invalidateExportRecords();
      }
    },

    async sendClipsOfEpisode(episodeId: string, target: ExportTarget, onlyUnsent: boolean) {
      try {
        const body = { episodeId, options: { onlyUnsent } };
        const { code, data } = await apiClient.POST(`/api/user/clips/by-episode/send/${target}`, { body });
        // Also comes with a reply that counts as a success.
        if (code === 'no-unsent-clips') return tellUnsent();
        const { alreadyExportedCount = 0, successCount, unexportableClipCount, url } = data;
        tellSent(target, { count: successCount, sent: alreadyExportedCount, skipped: unexportableClipCount }, url);
      } catch (error) {
        await tellFailure(error);
      } finally {
        void invalidateExportRecords();
      }
    },
  };
}
