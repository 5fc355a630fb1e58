import type { ReplyEnvelope } from '@/core/client/records/common';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { invalidateExportRecords } from '../records/exportRecords';
import { openExportResult } from '../records/openExportResult';
import { useConfirmResend } from '../sheet/useConfirmResend';
import type { ExportSheet } from '../sheet/useExportSheet';
import { useOfferConnections } from '../sheet/useOfferConnections';
import { useTellOutcome } from '../sheet/useTellOutcome';
import { invalidateExportTasks } from '../tasks/exportTaskReads';
import { trackNotionExportTask } from '../tasks/trackedNotionExports';
import { queueObsidianNote, sendReaderDocument, startNotionTask } from './episodeSendRequests';
import type { EpisodeExportChoices } from './useEpisodeExportChoices';
import type { EpisodeExportHistory } from './useEpisodeExportHistory';

export type EpisodeSendOptions = {
  episodeId: string;
  choices: EpisodeExportChoices;
  history: EpisodeExportHistory;
  sheet: ExportSheet;
};

/** Sends the episode to a service. Each call throws what went wrong, unless the listener was told already. */
export function useEpisodeSends({ episodeId, choices, history, sheet }: EpisodeSendOptions) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  const confirmResend = useConfirmResend();
  const offerConnections = useOfferConnections({ area: 'episodeExport', openAfterClose: sheet.openAfterClose });
  const tellOutcome = useTellOutcome(sheet.dismiss);
  const { notionDatabase, records } = history;

  const fail = ({ errorCode, errorMessage }: Partial<ReplyEnvelope> = {}): never => {
    const text = textOf('episodeExport.errors', errorCode ?? 'unknown');
    throw new Error(text ?? (errorMessage || t('episodeExport.errors.unknown')));
  };

  const tellStarted = async () => {
    const opensTasks = await confirm({
      title: t('episodeExport.startedTitle'),
      description: t('episodeExport.startedDescription'),
      confirmLabel: t('exportTasks.title'),
      cancelLabel: t('common.done'),
    });
    if (opensTasks) sheet.openAfterClose('/exports?filter=active');
    else sheet.dismiss();
  };

  const tellUnfinishedPage = async (address: string) => {
    const opens = await confirm({
      title: t('episodeExport.moreSectionErrorTitle'),
      description: t('episodeExport.moreSectionErrorDescription'),
      confirmLabel: t('clipExport.openResult'),
      cancelLabel: t('common.close'),
    });
    if (opens) await openExportResult(address);
  };

  const exportToNotion = async () => {
    const reply = await startNotionTask(episodeId, choices);
    if (reply?.success === false) {
      // The reply to a new task names no page and no property: only its code counts.
      if (await offerConnections({ errorCode: reply.errorCode })) return;
      fail(reply);
    }
    const task = reply?.result?.task ?? fail();
    void invalidateExportTasks();
    trackNotionExportTask(task.id);
    void tellStarted();
  };

  const exportToReader = async () => {
    const reply = await sendReaderDocument(episodeId, choices);
    const address = reply?.result?.trim();
    if (reply?.success && address) {
      const texts = { title: t('episodeExport.sentTitle'), description: t('episodeExport.sentDescription') };
      return tellOutcome({ ...texts, address });
    }
    if (reply?.errorCode === 'more-section-error' && address) return tellUnfinishedPage(address);
    if (!(await offerConnections(reply ?? {}))) fail(reply);
  };

  return {
    async sendToNotion() {
      if (!(await confirmResend(records.notion, 'notion', notionDatabase))) return;
      await exportToNotion().finally(() => void invalidateExportRecords());
    },

    async sendToReadwise() {
      if (!(await confirmResend(records.readwise, 'reader'))) return;
      await exportToReader().finally(() => void invalidateExportRecords());
    },

    async sendToObsidian() {
      if (!(await confirmResend(records.obsidian, 'obsidian'))) return;
      const reply = await queueObsidianNote(episodeId, choices);
      if (reply?.success) {
        void invalidateExportRecords();
        return tellOutcome({
          title: t('episodeExport.obsidianQueuedTitle'),
          description: t('episodeExport.obsidianQueuedDescription'),
        });
      }
      // Other refusals about connections concern Notion's databases.
      const isMissing = reply?.errorCode === 'not-connected';
      if (!isMissing || !(await offerConnections({ errorCode: reply.errorCode }))) fail(reply);
    },
  };
}
