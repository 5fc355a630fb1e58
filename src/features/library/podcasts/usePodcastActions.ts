import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { apiClient } from '@/core/client/apiClient';
import { expectSuccess } from '@/core/client/expectSuccess';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, queryKeys } from '@/core/client/queryKeys';
import type { PodcastRow } from '@/core/client/records/podcasts';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';

const followed = getQueryKey('/api/user/podcasts/inf');
const detail = getQueryKey('/api/no-auth/podcasts/{podId}/detail');

export type PodcastActions = ReturnType<typeof usePodcastActions>;

/** What a listener can do with a podcast that they follow. Each throws when it fails. */
export function usePodcastActions() {
  const { t } = useTranslation();
  const confirm = useConfirmDialog();
  return useMemo(
    () => ({
      async toggleStar({ PodId: podId, IsFavorite }: PodcastRow): Promise<void> {
        const params = { path: { podId } };
        const { data } = await apiClient.PUT('/api/user/podcasts/{podId}/star', {
          params,
          body: { isFavorite: !IsFavorite },
        });
        expectSuccess(data);
        await invalidate(followed, detail);
      },
      /** A private podcast is found again only by its address: the listener should know. */
      confirmUnfollow: ({ IsPrivate }: PodcastRow): Promise<boolean> =>
        confirm({
          title: t('podcast.unfollowTitle'),
          description: t(IsPrivate ? 'podcast.unfollowPrivateDescription' : 'podcast.unfollowDescription'),
          confirmLabel: t('library.actions.unfollow'),
          destructive: IsPrivate,
        }),
      async unfollow({ PodId: podId }: PodcastRow): Promise<void> {
        const { data } = await apiClient.DELETE('/api/user/podcasts/{podId}/follow', { params: { path: { podId } } });
        expectSuccess(data);
        await invalidate(followed, detail, queryKeys.episodesInbox, queryKeys.episodesFollowed);
      },
    }),
    [confirm, t],
  );
}

const invalidate = (...keys: (readonly string[])[]) =>
  Promise.all(keys.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
