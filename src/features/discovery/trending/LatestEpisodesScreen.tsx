import { api } from '@/core/client/apiClient';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { useTranslation } from '@/locales/useTranslation';
import { formatProcessedTime } from './processedTime';
import { TrendingEpisodeRow } from './TrendingEpisodeRow';
import { TRENDING_STALE_MS, TrendingList } from './TrendingList';

const query = { page: 0, pageSize: 60 };

/** The episodes that the service processed last, newest first. */
export function LatestEpisodesScreen() {
  const { t } = useTranslation();
  const locale = useFormattingLocale();
  const read = api.useQuery('get', '/api/trending/latest', { params: { query } }, { staleTime: TRENDING_STALE_MS });
  const rows = read.data ?? [];
  return (
    <TrendingList
      description={t('trending.latestDescription')}
      emptyMessage={t('trending.emptyLatest')}
      getKey={({ Seq }) => Seq}
      hasRanks={false}
      pages={read}
      renderItem={({ index, item }) => (
        <TrendingEpisodeRow
          episode={item}
          freshTime={formatProcessedTime(item.UpdateTime ?? item.PublishTime, locale, t)}
          isLast={index === rows.length - 1}
        />
      )}
      rows={rows}
      title={t('trending.latestTitle')}
    />
  );
}
