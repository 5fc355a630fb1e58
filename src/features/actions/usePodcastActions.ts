import { useMemo } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { FollowedPodcast } from '@/core/client/records/podcasts';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

type PodcastKey = typeof queryKeys.podcastDetail | typeof queryKeys.podcastsInf;
type Podcast = Pick<FollowedPodcast, 'PodId'>;

export type PodcastActions = ReturnType<typeof usePodcastActions>;

/**
 * What a listener can do with a podcast. `shown` is the read that the caller's screen shows. Each action resolves when
 * that read is up to date. If the action fails, it throws.
 */
export function usePodcastActions(shown: PodcastKey) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useMemo(() => {
    const finish = async (...changed: (readonly string[])[]): Promise<void> => {
      const others = [queryKeys.podcastDetail, queryKeys.podcastsInf, ...changed].filter((key) => key !== shown);
      for (const queryKey of others) void queryClient.invalidateQueries({ queryKey });
      await queryClient.invalidateQueries({ queryKey: shown });
    };
    const paramsOf = ({ PodId }: Podcast) => ({ params: { path: { podId: PodId } } });

    return {
      async follow(podcast: Podcast): Promise<void> {
        await apiClient.POST('/api/user/podcasts/{podId}/follow', paramsOf(podcast));
        await finish(queryKeys.episodesInbox, queryKeys.episodesFollowed);
      },
      /** A private podcast is found again only by its address: the listener should know. */
      confirmUnfollow: ({ IsPrivate }: Pick<FollowedPodcast, 'IsPrivate'>): Promise<boolean> =>
        confirm({
          title: t('podcast.unfollowTitle'),
          description: t(IsPrivate ? 'podcast.unfollowPrivateDescription' : 'podcast.unfollowDescription'),
          confirmLabel: t('podcast.unfollowTitleShort'),
          destructive: IsPrivate,
        }),
      async unfollow(podcast: Podcast): Promise<void> {
        await sendChange(
          () => apiClient.DELETE('/api/user/podcasts/{podId}/follow', paramsOf(podcast)),
          async () => !(await apiClient.GET('/api/no-auth/podcasts/{podId}/detail', paramsOf(podcast))).data.followInfo,
        );
        await finish(queryKeys.episodesInbox, queryKeys.episodesFollowed);
      },
      async toggleStar({ IsFavorite, ...podcast }: Pick<FollowedPodcast, 'PodId' | 'IsFavorite'>): Promise<void> {
        const body = { isFavorite: !IsFavorite };
        await apiClient.PUT('/api/user/podcasts/{podId}/star', { ...paramsOf(podcast), body });
        await finish();
      },
      async setNotifications(podcast: Podcast, isAutoHandle: boolean): Promise<void> {
        const body = { isAutoHandle };
        await apiClient.PUT('/api/user/podcasts/{podId}/notification', { ...paramsOf(podcast), body });
        await finish();
      },
    };
  }, [confirm, shown, t]);
}
