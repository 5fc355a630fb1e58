import { memo, useCallback, useDeferredValue } from 'react';
import PodcastIcon from 'lucide-react-native/icons/podcast';
import StarIcon from 'lucide-react-native/icons/star';
import UserMinusIcon from 'lucide-react-native/icons/user-minus';
import { queryKeys } from '@/core/client/queryKeys';
import type { FollowedPodcast } from '@/core/client/records/podcasts';
import { usePages } from '@/core/client/usePages';
import { usePodcastActions, type PodcastActions } from '@/features/actions/usePodcastActions';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { PodcastRow } from '@/features/cards/podcasts/PodcastRow';
import { useTranslation } from '@/locales/useTranslation';
import { SwipeableRow } from '@/ui/rows/SwipeableRow';
import { spacing } from '@/ui/theme';
import { EmptyList } from '../EmptyList';
import { LibraryList, type LibraryFrame } from '../LibraryList';
import { useLibraryView } from '../librarySession';
import { useFollowedPodcastMenu } from './useFollowedPodcastMenu';

/** The podcasts that the listener follows. */
export function PodcastLibrary({ frame }: { frame: LibraryFrame }) {
  const { t } = useTranslation();
  const { podcastFilter: type, podcastSort: sort, search, restarts } = useLibraryView('podcasts');
  const name = useDeferredValue(search.trim()) || null;
  const podcasts = usePages(
    '/api/user/podcasts/inf',
    { query: { name, sort, type } },
    { gcTime: Infinity, getKey: ({ PodId }) => PodId },
  );
  const actions = usePodcastActions(queryKeys.podcastsInf);
  const { menu, open } = useFollowedPodcastMenu(actions);
  const renderRow = useCallback(
    ({ item }: { item: FollowedPodcast }) => <FollowedPodcastRow actions={actions} onMore={open} row={item} />,
    [actions, open],
  );
  return (
    <>
      <LibraryList
        choices={[search, type, sort, restarts]}
        empty={
          <EmptyList
            icon={PodcastIcon}
            isFiltered={name !== null || type !== 'All'}
            title={t('library.empty.podcasts')}
          />
        }
        frame={frame}
        gap={spacing.xxs}
        getKey={({ PodId }) => PodId}
        kind="podcasts"
        pages={podcasts}
        placeholder={<LibraryListSkeleton gap={spacing.xxs} variant="media" />}
        renderItem={renderRow}
        rows={podcasts.rows}
        testID="library-podcasts"
      />
      {menu}
    </>
  );
}

type FollowedPodcastRowProps = {
  row: FollowedPodcast;
  actions: PodcastActions;
  onMore: (row: FollowedPodcast) => void;
};

const FollowedPodcastRow = memo(function FollowedPodcastRow({ row, actions, onMore }: FollowedPodcastRowProps) {
  const { t } = useTranslation();
  return (
    <SwipeableRow
      backgroundColor="transparent"
      itemId={row.PodId}
      leading={{
        icon: StarIcon,
        label: t(row.IsFavorite ? 'library.actions.unstar' : 'library.actions.star'),
        onPress: () => actions.toggleStar(row),
        tone: 'neutral',
      }}
      testID={`podcast-${row.PodId}`}
      trailing={{
        confirm: () => actions.confirmUnfollow(row),
        icon: UserMinusIcon,
        label: t('library.actions.unfollow'),
        onPress: () => actions.unfollow(row),
        removesRow: true,
        tone: 'danger',
      }}
    >
      <PodcastRow
        isFavorite={row.IsFavorite}
        isPrivate={row.IsPrivate}
        onLongPress={() => onMore(row)}
        podcast={row.Podcast}
      />
    </SwipeableRow>
  );
});
