import { sendOnce } from '@/core/client/lostAnswers';
import { RefusalError } from '@/core/client/refusal';
import { textOf } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { useOfferNextStep } from '@/ui/dialogs/useOfferNextStep';
import { findExportRecord, invalidateExportRecords, type ExportTarget } from '../records/exportRecords';
import { openExportResult } from '../records/openExportResult';
import { readEarlierExports, readNewExports, type EarlierExports } from '../records/earlierExports';
import { useConfirmResend } from '../sheet/useConfirmResend';
import type { ExportSheet } from '../sheet/useExportSheet';
import { useOfferConnections } from '../sheet/useOfferConnections';
import { useTellOutcome } from '../sheet/useTellOutcome';
import { invalidateExportTasks } from '../tasks/exportTaskReads';
import { trackNotionExportTask } from '../tasks/trackedNotionExports';
import { queueObsidianNote, sendReaderDocument, startNotionTask } from './episodeSendRequests';
import type { EpisodeExportChoices } from './useEpisodeExportChoices';

export type EpisodeSendOptions = {
  episodeId: string;
  choices: EpisodeExportChoices;
  sheet: ExportSheet;
};

/** Sends the episode to a service. Each call throws what went wrong, unless the listener was told already. */
export function useEpisodeSends({ episodeId, choices, sheet }: EpisodeSendOptions) {
  const { t } = useTranslation();
  const offer = useOfferNextStep();
  const confirmResend = useConfirmResend();
  const offerConnections = useOfferConnections({ area: 'episodeExport', openAfterClose: sheet.openAfterClose });
  const tellOutcome = useTellOutcome(sheet.dismiss);
  const getRecord = (earlier: EarlierExports, target: ExportTarget) =>
    findExportRecord(earlier?.episode, 'episode', episodeId, target);

  /** After a lost answer: what has arrived since. */
  const findNewRecord = async (earlier: EarlierExports, target: ExportTarget) =>
    findExportRecord(await readNewExports(episodeId, earlier), 'episode', episodeId, target) ?? undefined;

  /** Replaces a refusal by an error with the text for listeners. */
  const fail = (error: unknown): never => {
    if (!(error instanceof RefusalError)) throw error;
    const text = textOf('episodeExport.errors', error.code ?? 'unknown');
    throw new Error(text ?? error.text ?? t('episodeExport.errors.unknown'));
  };

  const tellStarted = async () => {
    const opensTasks = await offer({
      title: t('episodeExport.startedTitle'),
      description: t('episodeExport.startedDescription'),
      confirmLabel: t('exportTasks.title'),
      cancelLabel: t('common.done'),
      isBrief: true,
    });
    if (opensTasks) sheet.openAfterClose('/exports?filter=active');
    else sheet.dismiss();
  };

  const tellUnfinishedPage = async (address: string) => {
    const opens = await offer({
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

  const exportToReader = async (earlier: EarlierExports) => {
    try {
      const address = await sendOnce(
        () => sendReaderDocument(episodeId, choices),
        async () => {
          const record = await findNewRecord(earlier, 'readwise');
          return record && (record.externalUrl ?? '');
        },
      );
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
      if (!(await confirmResend(getRecord(await readEarlierExports(episodeId), 'notion'), 'notion'))) return;
      await exportToNotion().finally(() => void invalidateExportRecords());
    },

    async sendToReadwise() {
      const earlier = await readEarlierExports(episodeId);
      if (!(await confirmResend(getRecord(earlier, 'readwise'), 'reader'))) return;
      await exportToReader(earlier).finally(() => void invalidateExportRecords());
    },

    async sendToObsidian() {
      const earlier = await readEarlierExports(episodeId);
      if (!(await confirmResend(getRecord(earlier, 'obsidian'), 'obsidian'))) return;
      try {
        await sendOnce<unknown>(
          () => queueObsidianNote(episodeId, choices),
          () => findNewRecord(earlier, 'obsidian'),
        );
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
