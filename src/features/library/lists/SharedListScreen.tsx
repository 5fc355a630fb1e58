import { useCallback } from 'react';
import { api } from '@/core/client/apiClient';
import type { ListEpisodeEntry, ListPodcastEntry, UserList } from '@/core/client/records/lists';
import { usePages } from '@/core/client/usePages';
import { fromListEntry } from '@/core/content/libraryEpisode';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { LibraryEpisodeCard } from '@/features/cards/episodes/LibraryEpisodeCard';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { PodcastRow } from '@/features/cards/podcasts/PodcastRow';
import { useTranslation } from '@/locales/useTranslation';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing } from '@/ui/theme';
import { DetailSkeleton } from './detail/DetailSkeleton';
import { ListDetailFrame, type ListPageFrame } from './detail/ListDetailFrame';

/** A list that its owner shares, for whoever has the link. Lists of clips are never public. */
export function SharedListScreen({ shareId }: { shareId: string }) {
  const { t } = useTranslation();
  const {
    data: list,
    isError,
    refetch,
  } = api.useQuery('get', '/api/no-auth/lists/{id}', { params: { path: { id: shareId } } });
  if (list && list.Type !== 'Clips') {
    return (
      <ListDetailFrame list={list} shared>
        {(frame) => <SharedItems frame={frame} list={list} onRefresh={refetch} shareId={shareId} />}
      </ListDetailFrame>
    );
  }
  return (
    <DetailFallbackScreen>
      {isError ? (
        <QueryFeedback error onRetry={() => void refetch()} />
      ) : list === undefined ? (
        <DetailSkeleton variant="shared-list" />
      ) : (
        <QueryFeedback title={t('lists.sharedNotFound')} />
      )}
    </DetailFallbackScreen>
  );
}

type SharedItemsProps = { shareId: string; list: UserList; frame: ListPageFrame; onRefresh: () => Promise<unknown> };

function SharedItems({ list, ...props }: SharedItemsProps) {
  return list.Type === 'Episodes' ? <SharedEpisodes {...props} /> : <SharedPodcasts {...props} />;
}

type ItemsProps = Omit<SharedItemsProps, 'list'>;

function SharedEpisodes({ shareId, ...list }: ItemsProps) {
  const path = { id: shareId };
  // Only the owner's page says what has left the service.
  const getKey = ({ Episode, Id }: ListEpisodeEntry) => Episode && Id;
  const pages = usePages('/api/no-auth/lists/{id}/episodes', { path }, { getKey });
  const renderRow = useCallback(
    ({ item }: { item: ListEpisodeEntry }) => <LibraryEpisodeCard item={fromListEntry(item)} />,
    [],
  );
  return <SharedRows {...list} pages={pages} renderItem={renderRow} rows={pages.rows} variant="episode" />;
}

function SharedPodcasts({ shareId, ...list }: ItemsProps) {
  const pages = usePages('/api/no-auth/lists/{id}/podcasts', { path: { id: shareId } }, { getKey: ({ Id }) => Id });
  const renderRow = useCallback(
    ({ item }: { item: ListPodcastEntry }) => <PodcastRow name={item.PodcastName} podcast={item.Podcast} />,
    [],
  );
  return <SharedRows {...list} pages={pages} renderItem={renderRow} rows={pages.rows} variant="media" />;
}

type SharedRowsProps<Row> = Pick<PagedListProps<Row>, 'pages' | 'renderItem' | 'rows'> &
  Omit<ItemsProps, 'shareId'> & { variant: 'episode' | 'media' };

function SharedRows<Row extends { Id: string | number }>({ frame, onRefresh, variant, ...rows }: SharedRowsProps<Row>) {
  const { t } = useTranslation();
  return (
    <PagedList<Row>
      {...rows}
      {...frame}
      empty={<QueryFeedback title={t('lists.sharedEmpty')} />}
      gap={spacing.xxs}
      getKey={({ Id }) => Id}
      moreButton={null}
      onRefresh={() => Promise.all([onRefresh(), rows.pages.refetch()])}
      placeholder={<LibraryListSkeleton gap={spacing.xxs} more={false} variant={variant} />}
      testID="list-items"
      topInset={frame.topInset + spacing.xs}
    />
  );
}
