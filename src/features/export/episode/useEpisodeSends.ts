import { randomUUID } from 'expo-crypto';
import { useTranslation } from 'react-i18next';
import { apiClient } from '@/core/client/apiClient';
import type { ReplyEnvelope } from '@/core/client/records/common';
import { textOf } from '@/locales/i18n';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { invalidateExportRecords } from '../records/exportRecords';
import { openExportResult } from '../records/openExportResult';
import { invalidateExportTasks } from '../tasks/exportTaskReads';
import { trackNotionExportTask } from '../tasks/trackedNotionExports';
import { useConfirmResend } from '../sheet/useConfirmResend';
import type { ExportSheet } from '../sheet/useExportSheet';
import { useOfferConnections } from '../sheet/useOfferConnections';
import { useTellOutcome } from '../sheet/useTellOutcome';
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
  const { exportType, files, isBilingual, services, translation } = choices;
  const { isObsidianConnected, notionDatabase, records } = history;

  const fail = ({ errorCode, errorMessage }: Partial<ReplyEnvelope> = {}): never => {
    const text = textOf('episodeExport.errors', errorCode ?? 'unknown');
    throw new Error(text ?? (errorMessage || t('episodeExport.errors.unknown')));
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

  const startNotionTask = async () => {
    const { mindmap, mixOutlines, transcripts } = services.notion;
    const { data: reply } = await apiClient.POST('/api/user/episode-export-tasks', {
      body: {
        input: {
          episodeId,
          mode: 'now',
          options: {
            target: 'notion',
            transcripts,
            mindmap,
            mixOutlines: transcripts && mixOutlines,
            mixWithOriginLanguage: isBilingual('notion'),
            translation,
          },
          requestId: randomUUID(),
        },
      },
    });
    if (reply?.success === false) {
      // What the reply names here is no page and no property: only the code counts.
      if (await offerConnections({ errorCode: reply.errorCode })) return;
      fail(reply);
    }
    const task = reply?.result?.task ?? fail();
    void invalidateExportTasks();
    trackNotionExportTask(task.id);
    void confirm({
      title: t('episodeExport.startedTitle'),
      description: t('episodeExport.startedDescription'),
      confirmLabel: t('exportTasks.title'),
      cancelLabel: t('common.done'),
    }).then((opens) => (opens ? sheet.openAfterClose('/exports?filter=active') : sheet.dismiss()));
  };

  const sendReadwiseDocument = async () => {
    const { location, mindmap, mixOutlines, shownotes } = services.reader;
    const { data: reply } = await apiClient.POST('/api/user/send/readwise', {
      body: {
        episodeId,
        config: {
          location,
          mindmap,
          mixOutlines,
          shownotes,
          mixWithOriginLanguage: isBilingual('readwise'),
          translation,
        },
      },
    });
    const address = reply?.result?.trim();
    if (reply?.success && address) {
      return tellOutcome({
        title: t('episodeExport.sentTitle'),
        description: t('episodeExport.sentDescription'),
        address,
      });
    }
    if (reply?.errorCode === 'more-section-error' && address) return tellUnfinishedPage(address);
    if (!(await offerConnections(reply ?? {}))) fail(reply);
  };

  return {
    isObsidianConnected,

    async sendToNotion() {
      if (!(await confirmResend(records.notion, 'notion', notionDatabase))) return;
      await startNotionTask().finally(() => void invalidateExportRecords());
    },

    async sendToReadwise() {
      if (!(await confirmResend(records.readwise, 'reader'))) return;
      await sendReadwiseDocument().finally(() => void invalidateExportRecords());
    },

    /** Queues a note, which the plugin in the listener's vault fetches. */
    async sendToObsidian() {
      if (!(await confirmResend(records.obsidian, 'obsidian'))) return;
      const isDocument = exportType === 'document';
      const { data: reply } = await apiClient.POST('/api/user/send/obsidian/queue', {
        body: {
          episodeId,
          config: {
            exportType,
            mixOutlines: isDocument && files.obsidian.mixOutlines,
            mixWithOriginLanguage: isDocument && isBilingual('obsidian'),
            translation,
          },
        },
      });
      if (reply?.success) {
        void invalidateExportRecords();
        return tellOutcome({
          title: t('episodeExport.obsidianQueuedTitle'),
          description: t('episodeExport.obsidianQueuedDescription'),
        });
      }
      const isMissing = reply?.errorCode === 'not-connected';
      if (!isMissing || !(await offerConnections({ errorCode: reply.errorCode }))) fail(reply);
    },
  };
}
