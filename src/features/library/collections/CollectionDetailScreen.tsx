import { useMemo } from 'react';
import { api } from '@/core/client/apiClient';
import { DetailFallbackScreen } from '@/features/cards/detail/DetailFallbackScreen';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { orderCollectionEpisodes } from './collectionEpisodes';
import { CollectionDetailSkeleton, CollectionPage } from './CollectionPage';

/** One collection, open to everybody; `seq` is null when the address holds none. */
export function CollectionDetailScreen({ seq }: { seq: number | null }) {
  const { t } = useTranslation();
  const { data, isError, refetch } = api.useQuery(
    'get',
    '/api/trending/collections/{seq}',
    { params: { path: { seq: seq ?? 0 } } },
    { enabled: seq !== null },
  );
  const episodes = useMemo(
    () => (data ? orderCollectionEpisodes(data.collection.Episodes, data.episodes ?? []) : []),
    [data],
  );
  if (data) return <CollectionPage collection={data.collection} episodes={episodes} onRefresh={refetch} />;
  return (
    <DetailFallbackScreen>
      {isError ? (
        <QueryFeedback error onRetry={() => void refetch()} />
      ) : data === null || seq === null ? (
        <QueryFeedback title={t('collection.notFound')} />
      ) : (
        <CollectionDetailSkeleton />
      )}
    </DetailFallbackScreen>
  );
}
