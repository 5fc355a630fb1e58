import { useCallback, type ReactNode, type RefObject } from 'react';
import type { FlashListRef } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import SearchIcon from 'lucide-react-native/icons/search';
import type { EpisodeSearchHit, PodcastSearchHit } from '@/core/client/records/search';
import type { GlassPageFrame } from '@/features/cards/glass/GlassPage';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useWindowClass } from '@/ui/layout/environment';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { PlaceholderList } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';
import { GridCell } from '../GridCell';
import { PodcastDirectorySection, PodcastDirectorySkeleton } from './PodcastDirectorySection';
import type { useRecentSearches } from './recentSearches';
import { EpisodeHitRow, HitRowSkeleton, PodcastHitRow } from './SearchRows';
import { SearchLinkCard, SearchStart } from './SearchStart';
import type { Search } from './useSearch';

export type SearchHit = EpisodeSearchHit | PodcastSearchHit;

type SearchResultsProps = {
  frame: GlassPageFrame;
  list: RefObject<FlashListRef<SearchHit> | null>;
  recent: ReturnType<typeof useRecentSearches>;
  search: Search;
  /** Called when a hit is opened. The search is then recorded. */
  onCommit: () => void;
};

const NOTHING_ASKED = { isError: false, isPending: false, refetch: () => Promise.resolve() };
const NO_HITS: SearchHit[] = [];
const renderPlaceholder = () => <HitRowSkeleton />;

/** The hits of the selected tab. Without a search, what the listener can do instead. */
export function SearchResults({ frame, list, onCommit, recent, search }: SearchResultsProps) {
  const { directoryPodcasts, isActive, isDirectoryLoading, isLink, tab, term, text } = search;
  const { t } = useTranslation();
  const isCompact = useWindowClass() === 'compact';
  const selected = search[tab];
  const hits: SearchHit[] = isActive ? selected.rows : NO_HITS;
  const lastId = hits[hits.length - 1]?.id;
  const hasCards = tab === 'podcasts' && !isCompact;

  const renderHit = useCallback(
    ({ index, item }: { index: number; item: SearchHit }) => {
      const row = { isLast: item.id === lastId, onOpen: onCommit };
      if ('pod_name' in item) return <EpisodeHitRow {...row} hit={item} />;
      if (!hasCards) return <PodcastHitRow {...row} hit={item} variant="list" />;
      return (
        <GridCell index={index}>
          <PodcastHitRow {...row} hit={item} variant="card" />
        </GridCell>
      );
    },
    [hasCards, lastId, onCommit],
  );
  return (
    <PagedList<SearchHit>
      empty={
        isActive &&
        !isDirectoryLoading &&
        directoryPodcasts.length === 0 && <QueryFeedback icon={SearchIcon} title={t('common.noMatches')} />
      }
      getKey={({ id }) => id}
      header={
        <>
          {frame.header}
          <AboveHits hasHits={hits.length > 0} onCommit={onCommit} recent={recent} search={search} />
        </>
      }
      key={isCompact ? 'compact' : 'wide'}
      maxWidth={frame.maxWidth}
      moreButton="ghost"
      numColumns={hasCards ? 2 : 1}
      pages={isActive ? selected : NOTHING_ASKED}
      placeholder={<PlaceholderList count={4} renderRow={renderPlaceholder} />}
      ref={list}
      renderItem={renderHit}
      resetKey={JSON.stringify([term, tab, isLink, text === ''])}
      rows={hits}
      scrollY={frame.scrollY}
      testID="search-results"
      topInset={frame.topInset}
    />
  );
}

type AboveHitsProps = Pick<SearchResultsProps, 'onCommit' | 'recent' | 'search'> & { hasHits: boolean };

function AboveHits({ hasHits, onCommit, recent, search }: AboveHitsProps) {
  const { t } = useTranslation();
  const { directoryPodcasts, isActive, isDirectoryLoading, isLink, podcasts, tab, text } = search;
  if (text === '')
    return (
      <Block>
        <SearchStart recent={recent} />
      </Block>
    );
  if (isLink)
    return (
      <Block>
        <SearchLinkCard url={text} />
      </Block>
    );
  if (!isActive)
    return (
      <Block>
        <AppText color="muted">{t('search.keepTyping')}</AppText>
      </Block>
    );
  if (tab === 'episodes') return null;
  const hasDirectory = isDirectoryLoading || directoryPodcasts.length > 0;
  return (
    <>
      {hasDirectory && (
        <Block>
          {isDirectoryLoading ? (
            // The directory answers late. Without it, the hits would move down under the listener's finger.
            <PodcastDirectorySkeleton />
          ) : (
            <PodcastDirectorySection onSelectPodcast={onCommit} podcasts={directoryPodcasts} />
          )}
        </Block>
      )}
      {(hasHits || podcasts.isPending) && (
        <AppText accessibilityRole="header" color="muted" style={!hasDirectory && styles.first} variant="caption">
          {t('search.inSonivexTitle')}
        </AppText>
      )}
    </>
  );
}

const Block = ({ children }: { children: ReactNode }) => <View style={styles.block}>{children}</View>;

const styles = StyleSheet.create({
  block: { paddingBottom: spacing.lg, paddingTop: spacing.xs },
  first: { paddingTop: spacing.xs },
});
