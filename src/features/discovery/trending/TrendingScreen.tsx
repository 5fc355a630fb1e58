import { useMemo, useState } from 'react';
import { api } from '@/core/client/apiClient';
import type { TrendingEpisodeEntry } from '@/core/client/records/search';
import { useTranslation } from '@/locales/useTranslation';
import { SourceFilterBar, type SourceFilter } from './SourceFilterBar';
import { TrendingEpisodeRow } from './TrendingEpisodeRow';
import { TRENDING_STALE_MS, TrendingList } from './TrendingList';

const query = { page: 0, pageSize: 100 };
const isVideo = ({ Episode }: TrendingEpisodeEntry) => Episode.LinkType === 'youtube';

/** The popular episodes, ranked. */
export function TrendingScreen() {
  const { t } = useTranslation();
  const read = api.useQuery('get', '/api/trending/episodes', { params: { query } }, { staleTime: TRENDING_STALE_MS });
  const [filter, setFilter] = useState<SourceFilter>('all');
  const { data } = read;
  const hasBothKinds = useMemo(() => data?.some(isVideo) === true && !data.every(isVideo), [data]);
  const rows = useMemo(() => {
    if (!data || !hasBothKinds || filter === 'all') return data ?? [];
    return data.filter((entry) => isVideo(entry) === (filter === 'youtube'));
  }, [data, filter, hasBothKinds]);
  return (
    <TrendingList
      description={t('trending.episodesDescription')}
      emptyMessage={t('trending.emptyEpisodes')}
      filter={(read.isPending || hasBothKinds) && <SourceFilterBar active={filter} onChange={setFilter} />}
      getKey={({ Id }) => Id}
      hasRanks
      pages={read}
      renderItem={({ index, item }) => (
        <TrendingEpisodeRow episode={item.Episode} isLast={index === rows.length - 1} rank={index + 1} />
      )}
      rows={rows}
      title={t('trending.episodesTitle')}
    />
  );
}
