import { useEffect, useRef, type RefObject } from 'react';
import type { FlashListRef } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { SearchField } from '@/ui/controls/SearchField';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { useAppMotion } from '@/ui/MotionProvider';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { spacing } from '@/ui/theme';
import { formatSearchHitCount } from './hitText';
import { useRecentSearches } from './recentSearches';
import { SearchResults, type SearchHit } from './SearchResults';
import { applySearchQueryParam, setSearchQuery, setSearchTab, useSearchSession, type SearchTab } from './searchSession';
import { useSearch, type Search } from './useSearch';

/** Searches episodes and podcasts while the listener types. Links can be imported from here. */
export function SearchScreen() {
  const { t } = useTranslation();
  const search = useSearch();
  const recent = useRecentSearches();
  const list = useRef<FlashListRef<SearchHit>>(null);
  const addressQuery = useAddressQuery();
  const { commit } = useSameFunctions({ commit: () => recent.record(search.text) });
  return (
    <GlassPage
      description={t('search.description')}
      dock={<SearchDock hasAddressQuery={addressQuery !== ''} list={list} onCommit={commit} search={search} />}
      maxWidth={READABLE_CONTENT_MAX_WIDTH}
      testID="screen-search"
      title={t('search.title')}
      tone="warm"
    >
      {(frame) => <SearchResults frame={frame} list={list} onCommit={commit} recent={recent} search={search} />}
    </GlassPage>
  );
}

/** Applies the `q` of the page's address whenever it changes, and returns it. */
function useAddressQuery(): string {
  const { q } = usePageParams();
  const query = String((Array.isArray(q) ? q[0] : q) ?? '').trim();
  useEffect(() => {
    if (query !== '') applySearchQueryParam(query);
  }, [query]);
  return query;
}

type SearchDockProps = {
  hasAddressQuery: boolean;
  list: RefObject<FlashListRef<SearchHit> | null>;
  onCommit: () => void;
  search: Search;
};

/** The search field. While a search is active, also the tabs for episodes and podcasts. */
function SearchDock({ hasAddressQuery, list, onCommit, search }: SearchDockProps) {
  const { t } = useTranslation();
  const { reduceMotion } = useAppMotion();
  const query = useSearchSession((session) => session.query);
  const { episodes, isActive, podcasts, tab } = search;
  const choose = (chosen: SearchTab) => {
    if (chosen !== tab) setSearchTab(chosen);
    else list.current?.scrollToOffset({ animated: !reduceMotion, offset: 0 });
  };
  return (
    <View style={styles.dock}>
      <SearchField
        accessibilityLabel={t('search.placeholder')}
        autoFocus={!hasAddressQuery && query === ''}
        onChangeText={setSearchQuery}
        onSubmitEditing={onCommit}
        placeholder={t('search.placeholder')}
        value={query}
      />
      {isActive && (
        <SegmentedControl
          accessibilityLabel={t('search.title')}
          onChange={choose}
          options={[
            {
              badge: formatSearchHitCount(episodes.firstPage?.estimatedTotalHits),
              label: t('search.episodes'),
              value: 'episodes',
            },
            {
              badge: formatSearchHitCount(podcasts.firstPage?.estimatedTotalHits),
              label: t('search.podcasts'),
              value: 'podcasts',
            },
          ]}
          value={tab}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ dock: { gap: spacing.xs } });
