import { useRouter } from 'expo-router';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useAuth } from '@/core/session/AuthProvider';
import { useConfirmQueueOverflow } from '@/features/actions/useConfirmQueueOverflow';
import { useTranslation } from '@/locales/useTranslation';
import { createEpisodePlaybackItem } from '@/playback/episodeItem';
import { toLocalQueueItem } from '@/playback/episodeQueue';
import { getEpisodePlace } from '@/playback/places/episodePlace';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';

/** Puts all episodes of a collection next into the queue. Signed out, it leads to the sign-in. */
export function useAddCollection(episodes: readonly EpisodeRecord[]) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const router = useRouter();
  const toast = useToast();
  const { act } = useAct();
  const confirmOverflow = useConfirmQueueOverflow();
  const { addEpisodeCollectionToQueue, queueBusy } = usePlayerCommands();

  const addAll = async () => {
    const seqs = episodes.map(({ Seq }) => Seq);
    const items = episodes.flatMap((episode) => {
      const item = createEpisodePlaybackItem(episode, getEpisodePlace(episode.Id), t);
      return (item && toLocalQueueItem(item)) ?? [];
    });
    const result = await addEpisodeCollectionToQueue(seqs, 'reject', items);
    if (result.status === 'overflow') {
      if (!(await confirmOverflow(result.overflowCount))) return;
      await addEpisodeCollectionToQueue(seqs, 'dropTail', items);
    }
    toast(t('collection.addedDescription', { count: episodes.length }));
  };
  return {
    isBusy: queueBusy,
    label: t(user ? 'collection.addAll' : 'common.signIn'),
    add: () => (user ? act('add', addAll, { title: t('queue.failedTitle') }) : router.push('/sign-in')),
  };
}
