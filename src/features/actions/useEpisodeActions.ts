import { useMemo } from 'react';
import { getAccountScope } from '@/core/accountChanges';
import { queryClient } from '@/core/client/queryClient';
import { invalidateEpisodeStatus } from '@/core/client/queryKeys';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { createPromiseChain } from '@/core/database/promiseChain';
import { buildEpisodeShareUrl, useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useEpisodeProcessingRequest } from '@/features/processing/useEpisodeProcessingRequest';
import { useProcessingPushPrompt } from '@/features/push/useProcessingPushPrompt';
import { useTranslation } from '@/locales/useTranslation';
import { createEpisodePlaybackItem } from '@/playback/episodeItem';
import { toLocalQueueItem, type QueueOverflowStrategy } from '@/playback/episodeQueue';
import { readEpisodePlace } from '@/playback/places/episodePlace';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { PressedPage } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';
import { changeEpisodeMark, type EpisodeMark } from './episodeMarks';
import { useConfirmQueueOverflow } from './useConfirmQueueOverflow';

/** Shared, because the swipe and the menu of one row call the hook separately. */
const inOrderOfPresses = createPromiseChain();

/**
 * What a listener can do with an episode from any row, card or page. Each resolves once it is done, or once the
 * listener has decided otherwise, and throws what went wrong: the caller says it.
 */
export function useEpisodeActions() {
  const { t } = useTranslation();
  const toast = useToast();
  const shareText = useShareText();
  const { addEpisodeToQueue, beginChoice, playOnlineEpisode, prepare } = usePlayerCommands();
  const confirmOverflow = useConfirmQueueOverflow();
  const { busy, confirmProcessing, requestProcessing } = useEpisodeProcessingRequest();
  const offerPush = useProcessingPushPrompt();

  const actions = useMemo(() => {
    type Result = { status: string; overflowCount?: number } | null;
    /** Tries once, and once more without the queue's tail if the listener agrees. */
    const withRoom = async (add: (strategy: QueueOverflowStrategy) => Promise<Result>): Promise<boolean> => {
      const result = await add('reject');
      if (result?.status !== 'overflow') return true;
      if (!(await confirmOverflow(result.overflowCount ?? 1))) return false;
      await add('dropTail');
      return true;
    };

    /** Asks for the place first: another device may have gone on since the row was read. */
    const readItem = async ({ completed, episode, playback }: LibraryEpisode, time?: number) => {
      const start = time ?? (await readEpisodePlace(episode.Id, playback && { ...playback, completed }));
      return createEpisodePlaybackItem(episode, start, t);
    };

    return {
      /** From where the listener stopped, or from `time` in seconds of playing time. */
      async play(row: LibraryEpisode, time?: number): Promise<void> {
        const choice = beginChoice();
        const preparation = { owner: 'episode', episodeSeq: row.episode.Seq } as const;
        const reading = readItem(row, time);
        // One preparation from the press until the episode is loaded. Between two, the button would show "Play" again.
        const start = (strategy: QueueOverflowStrategy) =>
          prepare(choice, preparation, async () => {
            const item = await choice.wait(reading);
            return item && playOnlineEpisode(item, strategy, choice);
          });
        await withRoom(start);
      },

      /** Places are read side by side, but the episodes enter the queue in the order of the presses. */
      async enqueue(row: LibraryEpisode, action: 'playNext' | 'addToEnd'): Promise<void> {
        const { completed, episode } = row;
        const reading = readItem(row);
        const item = await getAccountScope().wait(inOrderOfPresses(() => reading));
        const local = item && toLocalQueueItem(item, { completed, transcribed: episode.Transcribed });
        if (!local) return;
        const isIn = await withRoom((strategy) => addEpisodeToQueue(episode.Seq, local.time, action, strategy, local));
        if (isIn) toast(t(`queue.${action}Success`));
      },

      /** Turns the mark round. Rows on screen change when their list has been read again. */
      async change(item: LibraryEpisode, mark: EpisodeMark): Promise<void> {
        await changeEpisodeMark(mark, item);
        await invalidateEpisodeStatus(queryClient);
      },

      /**
       * Gives whether the service took it. A failed run is started again without a question. `onTaken` is called before
       * anything else is asked.
       */
      async process(episode: EpisodeRecord, isRetry: boolean, onTaken?: () => void): Promise<boolean> {
        const known = { linkType: episode.LinkType };
        if (!isRetry && !(await confirmProcessing(known))) return false;
        if (!(await requestProcessing(episode.Id, isRetry, known))) return false;
        onTaken?.();
        await offerPush();
        return true;
      },

      /** Not to be offered for a private episode: nobody else could open the link. */
      async share(episode: EpisodeRecord, page: PressedPage): Promise<void> {
        const title = episode.Title || t('common.untitledEpisode');
        await shareText(
          { message: `${title}\n${buildEpisodeShareUrl(runtimeConfig.apiUrl, episode.Seq)}`, title },
          page,
        );
      },
    };
  }, [
    addEpisodeToQueue,
    beginChoice,
    confirmOverflow,
    confirmProcessing,
    offerPush,
    playOnlineEpisode,
    prepare,
    requestProcessing,
    shareText,
    t,
    toast,
  ]);
  return useMemo(() => ({ ...actions, isProcessingBusy: busy }), [actions, busy]);
}
