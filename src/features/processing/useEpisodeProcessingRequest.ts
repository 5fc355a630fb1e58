/*
 * Asks for an episode's processing, from the listener's confirmation to the updated page. A
 * request goes through a mutation; a refusal by the service becomes an alert and false, while
 * other errors reach the caller. After a success the held episode detail is marked as waiting
 * first, and then the queries are invalidated, so the page does not offer the action again in
 * between.
 */
import { useCallback, useMemo } from 'react';
import { useMutation } from '@tanstack/react-query';
import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { invalidateEpisodeProcessed } from '@/core/client/queryKeys';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { readRefusal, type RefusalError } from '@/core/client/refusal';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { parseEpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { useOptionalSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { describeProcessingRefusal } from './processingFailure';

/** What is known of the episode; clips know nothing of theirs. */
type ProcessedEpisode = { linkType: string | null };

/**
 * The one road to an episode's AI processing. Ask `confirmProcessing`, then `requestProcessing`, and stop where one
 * gives false: the listener has been told why. Everything else that fails is thrown. A retry asks no question.
 */
export function useEpisodeProcessingRequest() {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const tellFailure = useFailureAlert();
  // Without settings, or before they hold this choice, YouTube episodes are let through.
  const isYoutubeOff = useOptionalSettings()?.disableYouTubeTranscribe === true;
  // Busy only while the request is being sent, not during the question before it or the
  // invalidation after it.
  const { isPending: busy, mutateAsync: send } = useMutation({ mutationFn: sendRequest });

  // True means refused, and the listener has already seen the alert. An unknown episode, as with
  // clips, is not refused.
  const refuseYoutube = useCallback(
    (episode: ProcessedEpisode | undefined): boolean => {
      if (!isYoutubeOff || episode?.linkType !== 'youtube') return false;
      alert({
        title: t('episode.youtubeTranscribeDisabledTitle'),
        description: t('episode.youtubeTranscribeDisabledDescription'),
      });
      return true;
    },
    [alert, isYoutubeOff, t],
  );

  // The refusal is checked first, so that nobody confirms something that is then denied.
  const confirmProcessing = useCallback(
    async (episode?: ProcessedEpisode, confirmLabel: string = t('episode.processAction')): Promise<boolean> =>
      !refuseYoutube(episode) && confirm({ title: t('episode.processConfirmTitle'), confirmLabel }),
    [confirm, refuseYoutube, t],
  );

  const requestProcessing = useCallback(
    async (episodeId: string, retry = false, episode?: ProcessedEpisode): Promise<boolean> => {
      // A retry skips this check, so it goes out even for a YouTube episode while the setting is
      // on.
      if (!retry && refuseYoutube(episode)) return false;
      try {
        await send({ episodeId, retry });
      } catch (error) {
        const refusal = readRefusal(error);
        // Only an error that readRefusal recognises is explained here. Swallowing the others would
        // look to the caller like a refusal that the listener knows of.
        if (!refusal) throw error;
        tellFailure(refusal);
        return false;
      }
      // Details of other episodes are returned as they are.
      changeHeld('/api/no-auth/episodes/{episodeId}/detail', (detail) =>
        detail.episode.Id === episodeId ? { ...detail, states: toWaiting(detail.states) } : detail,
      );
      // Awaited, so the caller gets true only after the invalidation has settled.
      await invalidateEpisodeProcessed(queryClient);
      return true;
    },
    [refuseYoutube, send, tellFailure],
  );

  return useMemo(() => ({ busy, confirmProcessing, requestProcessing }), [busy, confirmProcessing, requestProcessing]);
}

/** Lasts until it is known whether the service has taken the request, also after a lost answer. */
function sendRequest({ episodeId, retry }: { episodeId: string; retry: boolean }): Promise<void> {
  const path = retry ? '/api/user/episodes/{episodeId}/retry-process' : '/api/user/episodes/{episodeId}/process';
  // The second function answers for a lost reply: it looks up whether the episode is already being
  // processed.
  return sendChange(
    () => apiClient.POST(path, { params: { path: { episodeId } } }),
    () => isBeingProcessed(episodeId),
  );
}

async function isBeingProcessed(episodeId: string): Promise<boolean> {
  const params = { path: { episodeId }, query: { newId: true } };
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params });
  // Done counts too, as processing may have finished before this check. A status that cannot be
  // parsed counts as none and gives false.
  return ['waiting', 'processing', 'done'].includes(parseEpisodeProcessingStatus(data.states)?.queueStatus ?? 'none');
}

/** Until the page has been read again: its button would otherwise offer the same once more. */
const toWaiting = (states: EpisodeDetail['states']): EpisodeDetail['states'] =>
  states && { ...states, extra: { ...states.extra, transStatus: 'waiting' } };

function useFailureAlert() {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const locale = useFormattingLocale();
  // A refusal with a code that has no text of its own gets the general description.
  return useCallback(
    (refusal: RefusalError) =>
      alert({
        title: t('episode.processingFailedTitle'),
        description: describeProcessingRefusal(refusal, locale, t) ?? t('episode.processingRequestFailed'),
      }),
    [alert, locale, t],
  );
}
