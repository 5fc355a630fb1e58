import { RefusalError } from '@/core/client/refusal';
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

  /** Replaces a refusal by an error with the text for listeners. */
  const fail = (error: unknown): never => {
    if (!(error instanceof RefusalError)) throw error;
    const text = textOf('episodeExport.errors', error.code ?? 'unknown');
    throw new Error(text ?? error.text ?? t('episodeExport.errors.unknown'));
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
    try {
      const { task } = await startNotionTask(episodeId, choices);
      void invalidateExportTasks();
      trackNotionExportTask(task.id);
      void tellStarted();
    } catch (error) {
      // The reply to a new task names no page and no property: only its code counts.
      const { code } = readRefusal(error);
      if (!(await offerConnections({ code }))) fail(error);
    }
  };

  const exportToReader = async () => {
    try {
      const address = await sendReaderDocument(episodeId, choices);
      const texts = { title: t('episodeExport.sentTitle'), description: t('episodeExport.sentDescription') };
      tellOutcome({ ...texts, address });
    } catch (error) {
      const { code, result } = readRefusal(error);
      const unfinishedPage = code === 'more-section-error' && typeof result === 'string' && result.trim();
      if (unfinishedPage) return tellUnfinishedPage(unfinishedPage);
      if (!(await offerConnections({ code, result }))) fail(error);
    }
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
      try {
        await queueObsidianNote(episodeId, choices);
        void invalidateExportRecords();
        tellOutcome({
          title: t('episodeExport.obsidianQueuedTitle'),
          description: t('episodeExport.obsidianQueuedDescription'),
        });
      } catch (error) {
        // Other refusals about connections concern Notion's databases.
        const { code } = readRefusal(error);
        if (code !== 'not-connected' || !(await offerConnections({ code }))) fail(error);
      }
    },
  };
}

/** The reason of a refusal. Other errors name none. */
const readRefusal = (error: unknown): Pick<RefusalError, 'code' | 'result'> =>
  error instanceof RefusalError ? error : { code: null, result: undefined };
