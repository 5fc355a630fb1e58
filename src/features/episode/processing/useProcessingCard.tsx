/*
 * Turns the states of an episode into a processing card with its actions attached. Starting and
 * retrying run from here, while exporting and reporting only ask the caller to open a sheet.
 */
import type { ReactNode } from 'react';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { parseEpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import { useAuth } from '@/core/session/AuthProvider';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useTranslation } from '@/locales/useTranslation';
import { useAct } from '@/ui/tasks/useAct';
import type { EpisodeSheet } from '../episodeSheet';
import { EpisodeProcessingCard } from './EpisodeProcessingCard';

/**
 * The card of an episode whose text the listener can't read, else null. Each page of the episode shows it. They share
 * one request, so that no page starts a second one.
 */
export function useProcessingCard(
  { episode, states }: Pick<EpisodeDetail, 'episode' | 'states'>,
  openSheet: (sheet: EpisodeSheet) => void,
): ReactNode {
  const { t } = useTranslation();
  const { act } = useAct();
  const signedIn = useAuth().user !== null;
  const { isProcessingBusy, process } = useEpisodeActions();
  const status = parseEpisodeProcessingStatus(states);
  // This return has to stay below the hooks, which must run in the same order in each render,
  // whether there is a card or not.
  if (!status || states.state === 'ok' || states.state === 'preview') return null;

  // A first start and a retry differ only in the flag given to process; the task name and the
  // failure texts are the same.
  const start = ({ isRetry }: { isRetry: boolean }) =>
    act('process', () => process(episode, isRetry), {
      title: t('episode.processingFailedTitle'),
      reason: t('common.loadError'),
    });
  return (
    <EpisodeProcessingCard
      busy={isProcessingBusy}
      onProcess={() => start({ isRetry: false })}
      onProcessExport={(mode) => openSheet({ kind: 'processExport', mode })}
      onReport={() => {
        // Falls back to the same text as the card, so the report carries the words the listener
        // has just read.
        const errorMsg = status.errorMessage ?? t('episode.processingFailed');
        openSheet({ kind: 'feedback', request: { kind: 'processing', episodeId: episode.Id, errorMsg } });
      }}
      onRetry={() => start({ isRetry: true })}
      signedIn={signedIn}
      status={status}
    />
  );
}
