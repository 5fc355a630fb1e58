/*
 * Sends one clip or the ready clips of an episode to a service and tells the listener how it went.
 * Both methods pass `sendOnce` two functions: one makes the request, the other works out the same
 * result from the export records. A result goes to `tellSent`, an error to `tellFailure`, and the
 * held records are invalidated either way. The caller hands in `earlier`, the exports from before
 * the send, because new ones are recognised by comparison with it.
 */
import { apiClient } from '@/core/client/apiClient';
import { sendOnce } from '@/core/client/lostAnswers';
import type { ClipBatchSendResult } from '@/core/client/records/exports';
import { RefusalError } from '@/core/client/refusal';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { countSentClips, findExportRecord, invalidateExportRecords, type ExportTarget } from '../records/exportRecords';
import { readNewExports, type EarlierExports } from '../records/earlierExports';
import { useConfirmResend } from '../sheet/useConfirmResend';
import type { ExportSheet } from '../sheet/useExportSheet';
import { useOfferConnections } from '../sheet/useOfferConnections';
import { useTellOutcome } from '../sheet/useTellOutcome';

/**
 * `count` is what went out now, `sent` what was there before, and `skipped` what could not be
 * exported.
 */
type Counts = { count: number; skipped: number; sent: number };

/** Sends clips to a service. Each call throws what went wrong, unless the listener was told already. */
export function useClipSends(episodeId: string, sheet: ExportSheet) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const confirmResend = useConfirmResend();
  const offerConnections = useOfferConnections({ area: 'clipExport', openAfterClose: sheet.openAfterClose });
  const tellOutcome = useTellOutcome(sheet.dismiss);

  const tellUnsent = () => alert({ title: t('clipExport.errors.no-unsent-clips') });

  // Returns when the listener has been told and throws otherwise, so the caller's task reports
  // just what is still untold. Errors that aren't refusals pass through unchanged.
  const tellFailure = async (error: unknown) => {
    if (!(error instanceof RefusalError)) throw error;
    if (error.code === 'no-unsent-clips') return tellUnsent();
    // Comes before the general error, as a refusal that is answered by offering the connections
    // needs no further message.
    if (await offerConnections(error)) return;
    // The refusal's own text goes first, then the translation for its code, then the general
    // message.
    throw new Error(
      error.text ?? textOf('clipExport.errors', error.code ?? 'unknown') ?? t('clipExport.errors.unknown'),
    );
  };

  const tellSent = (target: ExportTarget, counts: Counts, address?: string) => {
    // Picks the wording that also mentions earlier clips: with `sent` 2 the key ends in
    // "WithSent", with 0 it has no suffix.
    const suffix = counts.sent > 0 ? 'WithSent' : '';
    // Obsidian gets the texts for queued clips and no address, even if one came with the reply.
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
    async sendClip(id: number, target: ExportTarget, earlier: EarlierExports) {
      // Looked up in `earlier`, so that the question is about an export that existed before this
      // send.
      const record = findExportRecord(earlier?.clips, 'clip', id, target);
      // Readwise merges a highlight that it already has.
      if (target !== 'readwise' && !(await confirmResend(record, target))) return;
      try {
        const { address } = await sendOnce(
          async () => {
            const { data } = await apiClient.POST(`/api/user/clips/{id}/send/${target}`, { params: { path: { id } } });
            // A reply that isn't a string still counts as sent, just without an address to open.
            return { address: typeof data === 'string' ? data : undefined };
          },
          async () => {
            // Looks among the new exports, since an older record of the same clip would not show
            // that this send got through. Without a record the result is undefined, which leaves
            // the outcome open.
            const sent = findExportRecord(await readNewExports(episodeId, earlier), 'clip', id, target);
            return sent ? { address: sent.externalUrl } : undefined;
          },
        );
        tellSent(target, { count: 1, sent: 0, skipped: 0 }, address);
      } catch (error) {
        await tellFailure(error);
      } finally {
        // Runs after a failure too, since the service may have the clip although the answer was an
        // error. Nothing waits for it.
        void invalidateExportRecords();
      }
    },

    /** Sends the clips of the episode that are ready. */
    async sendClips(
      readyIds: readonly number[],
      target: ExportTarget,
      earlier: EarlierExports,
      options: { onlyUnsent: boolean },
    ) {
      // Counted just when these clips are to be left out. With 5 ready and 2 sent it is 2 for the
      // unsent ones and 0 for all.
      const sentBefore = options.onlyUnsent ? countSentClips(earlier?.clips, target, readyIds) : 0;
      try {
        const body = { episodeId, options };
        const { code, data } = await sendOnce<{ code: string | null; data: ClipBatchSendResult }>(
          async () => {
            const { code, data } = await apiClient.POST(`/api/user/clips/by-episode/send/${target}`, { body });
            return { code, data };
          },
          async () => {
            // With 5 ready and 2 sent before, sending the unsent ones needs 3 new records, and
            // sending all needs 5. Fewer leave the outcome open, as a part of the batch is no
            // proof that the whole of it went through.
            const successCount = countSentClips(await readNewExports(episodeId, earlier), target, readyIds);
            if (successCount < readyIds.length - sentBefore) return undefined;
            return { code: null, data: { successCount, alreadyExportedCount: sentBefore, unexportableClipCount: 0 } };
          },
        );
        // Also comes with a reply that counts as a success.
        if (code === 'no-unsent-clips') return tellUnsent();
        // The reply may lack the count of earlier exports; 0 then selects the wording without
        // them.
        const { alreadyExportedCount = 0, successCount, unexportableClipCount, url } = data;
        tellSent(target, { count: successCount, sent: alreadyExportedCount, skipped: unexportableClipCount }, url);
      } catch (error) {
        await tellFailure(error);
      } finally {
        // Also needed after an error, because some clips of the batch may have gone out before it.
        void invalidateExportRecords();
      }
    },
  };
}
