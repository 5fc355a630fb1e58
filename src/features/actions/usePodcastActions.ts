import { useMemo } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { hasValues, sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import type { FollowedPodcast, PodcastDetail } from '@/core/client/records/podcasts';
import { dropRows } from '@/core/client/usePages';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

type PodcastKey = typeof queryKeys.podcastDetail | typeof queryKeys.podcastsInf;
type Podcast = Pick<FollowedPodcast, 'PodId'>;
type FollowInfo = NonNullable<PodcastDetail['followInfo']>;

/** Until the page has been read again. */
const NEW_FOLLOW: FollowInfo = { IsAutoHandle: false, IsFavorite: false, IsPrivate: false };

export type PodcastActions = ReturnType<typeof usePodcastActions>;

/**
 * What a listener can do with a podcast. `shown` is the read that the caller's screen shows. Each action resolves when
 * that read is up to date. If the action fails, it throws.
 */
export function usePodcastActions(shown: PodcastKey) {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useMemo(() => {
    /** `info` is what the podcast's page says afterwards; null: not following. */
    const change = async (
      { PodId }: Podcast,
      info: Partial<FollowInfo> | null,
      send: (podcast: { params: { path: { podId: string } } }) => Promise<unknown>,
      ...changed: (readonly string[])[]
    ): Promise<void> => {
      const request = { params: { path: { podId: PodId } } };
      await sendChange(
        () => send(request),
        async () =>
          isLike((await apiClient.GET('/api/no-auth/podcasts/{podId}/detail', request)).data.followInfo, info),
      );
      changeHeld('/api/no-auth/podcasts/{podId}/detail', (detail) =>
        detail.podcast.Id === PodId
          ? { ...detail, followInfo: info && { ...NEW_FOLLOW, ...detail.followInfo, ...info } }
          : detail,
      );
      if (!info) dropRows('/api/user/podcasts/inf', (row) => row.PodId === PodId);
      const others = [queryKeys.podcastDetail, queryKeys.podcastsInf, ...changed].filter((key) => key !== shown);
      void readAgain(queryClient, ...others);
      await readAgain(queryClient, shown);
    };
    const episodes = [queryKeys.episodesInbox, queryKeys.episodesFollowed];

    return {
      follow: (podcast: Podcast) =>
        change(podcast, {}, (request) => apiClient.POST('/api/user/podcasts/{podId}/follow', request), ...episodes),
      /** A private podcast is found again only by its address: the listener should know. */
      confirmUnfollow: ({ IsPrivate }: Pick<FollowedPodcast, 'IsPrivate'>): Promise<boolean> =>
        confirm({
          title: t('podcast.unfollowTitle'),
          description: t(IsPrivate ? 'podcast.unfollowPrivateDescription' : 'podcast.unfollowDescription'),
          confirmLabel: t('podcast.unfollowTitleShort'),
          destructive: IsPrivate,
        }),
      unfollow: (podcast: Podcast) =>
        change(podcast, null, (request) => apiClient.DELETE('/api/user/podcasts/{podId}/follow', request), ...episodes),
      toggleStar({ IsFavorite, ...podcast }: Pick<FollowedPodcast, 'PodId' | 'IsFavorite'>): Promise<void> {
        const body = { isFavorite: !IsFavorite };
        return change(podcast, { IsFavorite: !IsFavorite }, (request) =>
          apiClient.PUT('/api/user/podcasts/{podId}/star', { ...request, body }),
        );
      },
      setNotifications: (podcast: Podcast, isAutoHandle: boolean) =>
        change(podcast, { IsAutoHandle: isAutoHandle }, (request) =>
          apiClient.PUT('/api/user/podcasts/{podId}/notification', { ...request, body: { isAutoHandle } }),
        ),
    };
  }, [confirm, shown, t]);
}

const isLike = (found: FollowInfo | null, wanted: Partial<FollowInfo> | null): boolean =>
  found && wanted ? hasValues(found, wanted) : found === wanted;
