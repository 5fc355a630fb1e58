import { api } from '@/core/client/apiClient';
import { useTranslation } from '@/locales/useTranslation';
import { useWindowClass } from '@/ui/layout/environment';
import { GridCell } from '../GridCell';
import { TRENDING_STALE_MS, TrendingList } from './TrendingList';
import { TrendingPodcastRow } from './TrendingPodcastRow';

const query = { page: 0, pageSize: 100 };
const GRID_MAX_WIDTH = 920;

/** The popular podcasts, ranked. Wide windows have two columns. */
export function TrendingPodcastsScreen() {
  const { t } = useTranslation();
  const read = api.useQuery('get', '/api/trending/podcasts', { params: { query } }, { staleTime: TRENDING_STALE_MS });
  const rows = read.data ?? [];
  const isCompact = useWindowClass() === 'compact';
  return (
    <TrendingList
      description={t('trending.podcastsDescription')}
      emptyMessage={t('trending.emptyPodcasts')}
      getKey={({ Id }) => Id}
      layout={isCompact ? 'compact' : 'wide'}
      maxWidth={isCompact ? undefined : GRID_MAX_WIDTH}
      numColumns={isCompact ? 1 : 2}
      hasRanks
      pages={read}
      renderItem={({ index, item }) => {
        const row = { isLast: index === rows.length - 1, podcast: item.Podcast, rank: index + 1 };
        if (isCompact) return <TrendingPodcastRow {...row} variant="row" />;
        return (
          <GridCell index={index}>
            <TrendingPodcastRow {...row} variant="card" />
          </GridCell>
        );
      }}
      rows={rows}
      title={t('trending.podcastsTitle')}
      tone="violet"
    />
  );
}
