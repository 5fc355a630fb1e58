import { apiClient } from '@/core/client/apiClient';
import type { ListProcessingResult } from '@/core/client/paths/lists';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import type { UserList } from '@/core/client/records/lists';
import { explainedAs } from '@/core/client/refusal';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { formatRateLimitTime } from '@/features/processing/processingFailure';
import { useProcessingPushPrompt } from '@/features/push/useProcessingPushPrompt';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct, type PressedPage } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';

/** What can be done with all episodes of a list at once. `running` is the one that is under way. */
export function useEpisodeListActions({ Id: id }: UserList) {
  const { t } = useTranslation();
  const toast = useToast();
  const confirm = useConfirmDialog();
  const tellResult = useTellResult();
  const { queueBusy, replaceEpisodeQueue } = usePlayerCommands();
  const { act, running } = useAct<'replace' | 'process'>();
  const params = { path: { id } };

  const loadQueueItems = async (page: PressedPage) => {
    const { data } = await apiClient
      .GET('/api/user/lists/{id}/episodes/playlist', { params })
      .catch(explainedAs(t('lists.queueUnavailable')));
    const { itemCount: count, items, totalCount: total } = data;
    // An empty one would take away what is in the queue and give nothing for it.
    if (items.length === 0) throw new Error(t('lists.queueUnavailable'));
    if (page.isOver()) return;
    const isSure = await confirm({
      title: t('lists.replaceQueueTitle'),
      description: t('lists.replaceQueueDescription', { count, total }),
      confirmLabel: t('lists.replaceQueue'),
      destructive: true,
    });
    if (!isSure) return;
    await replaceEpisodeQueue(items);
    toast(t('lists.queueReplacedTitle'));
  };

  const processEpisodes = async () => {
    const { data } = await apiClient
      .POST('/api/user/lists/{id}/episodes/process', { params })
      .catch(explainedAs(t('lists.processFailed')));
    void readAgain(queryClient, queryKeys.listEpisodesInf);
    tellResult(data);
  };

  const reason = t('common.loadError');
  const confirmProcessing = () =>
    confirm({
      title: t('lists.processConfirmTitle'),
      description: t('lists.processConfirmDescription'),
      confirmLabel: t('lists.processConfirmAction'),
    });
  return {
    isQueueBusy: queueBusy,
    running: running[0] ?? null,
    replaceQueue: () => act('replace', loadQueueItems, { reason, title: t('lists.queueReplaceFailed') }),
    processAll: () =>
      act('process', processEpisodes, { ask: confirmProcessing, reason, title: t('lists.processFailed') }),
  };
}

/** Says how many episodes were taken, and why not the others. */
function useTellResult() {
  const { t } = useTranslation();
  const locale = useFormattingLocale();
  const alert = useAlertDialog();
  const offerPush = useProcessingPushPrompt();

  const describeStop = ({ limitExpireAt, stoppedReason }: ListProcessingResult) => {
    switch (stoppedReason) {
      case 'processing-rate-limited': {
        const time = formatRateLimitTime(limitExpireAt, locale);
        const note = time ? t('lists.processedRateLimitedNote', { time }) : t('episode.processingRateLimited');
        return { note, title: t(`lists.processedStopped.${stoppedReason}`) };
      }
      case 'processing-limit-unavailable':
        return { note: t('lists.processedLimitUnavailableNote'), title: t(`lists.processedStopped.${stoppedReason}`) };
      default:
        return { note: null, title: t('lists.processedTitle') };
    }
  };

  return (result: ListProcessingResult) => {
    const { startedCount: started, remainingCount: remaining } = result;
    const skipped =
      (result.skippedProcessedCount ?? 0) +
      (result.skippedQueuedCount ?? 0) +
      (result.skippedPrivateCount ?? 0) +
      (result.skippedMissingCount ?? 0);
    const summary = t('lists.processedSummary', { remaining, skipped, started });
    const { note, title } = describeStop(result);
    alert({
      title,
      description: note ? `${summary}\n\n${note}` : summary,
      confirmLabel: t('common.close'),
      onClose: () => {
        if (started > 0) void offerPush();
      },
    });
  };
}
