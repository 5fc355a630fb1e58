import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import type { FlashListRef } from '@shopify/flash-list';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import { useTranslation } from 'react-i18next';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { usePages } from '@/core/client/usePages';
import { fromPodcastRow, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { useAuth } from '@/core/session/AuthProvider';
import { EpisodeRow } from '@/features/actions/EpisodeRow';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useEpisodeMenu } from '@/features/actions/useEpisodeMenu';
import { useDetailHeaderTint } from '@/features/cards/tint/useDetailHeaderTint';
import { PagedList } from '@/ui/lists/PagedList';
import { LibraryListSkeleton } from '@/ui/placeholders/LibraryListSkeleton';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useTurn } from '@/ui/rendering/useTurn';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PodcastEpisodeToolbar, type EpisodeView } from './PodcastEpisodeToolbar';
import { PodcastHeader } from './PodcastHeader';
import { PullEarlierButton } from './PullEpisodes';
import { usePlayLatest } from './usePlayLatest';
import { usePodcastHeader } from './usePodcastHeader';

const FIRST_VIEW: EpisodeView = { search: '', sort: 'Newest', type: 'All' };
const CARD_LOOK = { showDescription: true, showPodcastFooter: false };

/** A podcast with its episodes. The header shrinks while the list scrolls. */
export function PodcastPage({ detail }: { detail: PodcastDetail }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { height } = useWindowDimensions();
  const isSignedIn = useAuth().user !== null;
  const { podcast, episodeCounts } = detail;
  const [view, setView] = useState(FIRST_VIEW);
  const episodes = usePages(
    '/api/no-auth/podcasts/{podId}/episodes/inf',
    { path: { podId: podcast.Id }, query: { name: view.search || null, sort: view.sort, type: view.type } },
    { getKey: ({ id }) => id },
  );
  const items = useMemo(() => episodes.rows.map(fromPodcastRow), [episodes.rows]);
  const playLatest = usePlayLatest(items, isWholeFromNewest(view));

  const blurTarget = useRef<View>(null);
  const [toolbarHeight, setToolbarHeight] = useState(54);
  const header = usePodcastHeader(podcast);
  const tint = useDetailHeaderTint(podcast.LargeImg, 'podcast');
  const { menu, renderRow } = useEpisodeRows(isSignedIn);
  const topInset = header.expandedHeaderHeight + toolbarHeight;
  const list = useRef<FlashListRef<LibraryEpisode>>(null);
  const changeView = (next: EpisodeView) => {
    setView(next);
    // Show the new list from its first episode. The header keeps its height.
    const offset = Math.min(header.scrollY.get(), header.pinOffset);
    list.current?.scrollToOffset({ animated: false, offset });
  };
  // Draw the header first, and the list when it has rows. Both in one frame would take too long.
  const isListDue = useTurn(!episodes.isPending);
  const placeholder = <LibraryListSkeleton showPodcastFooter={false} />;

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID="screen-podcast">
      <BlurTargetView ref={blurTarget} style={styles.page}>
        {isListDue ? (
          <PagedList
            contentContainerStyle={{ minHeight: height + header.pinOffset }}
            empty={<QueryFeedback message={t('podcast.empty')} />}
            footer={isSignedIn && !episodes.isPending && !episodes.hasMore && <PullEarlierButton podId={podcast.Id} />}
            gap={spacing.xs}
            getKey={({ episode }) => episode.Id}
            onRefresh={() =>
              Promise.all([
                episodes.refetch(),
                queryClient.refetchQueries({ queryKey: queryKeys.podcastDetail, type: 'active' }),
              ])
            }
            onScrollOffset={header.applyScrollOffset}
            pages={episodes}
            ref={list}
            placeholder={placeholder}
            renderItem={renderRow}
            rows={items}
            snapToEnd={false}
            snapToOffsets={header.snapOffsets}
            testID="podcast-episodes"
            topInset={topInset}
          />
        ) : (
          <View style={[styles.waiting, { paddingTop: topInset }]}>{placeholder}</View>
        )}
      </BlurTargetView>
      <PodcastEpisodeToolbar
        artworkColor={tint.artworkColor}
        blurTarget={blurTarget}
        counts={episodeCounts}
        header={header}
        onChange={changeView}
        onHeightChange={setToolbarHeight}
        podId={podcast.Id}
        view={view}
      />
      <PodcastHeader blurTarget={blurTarget} detail={detail} header={header} playLatest={playLatest} tint={tint} />
      {menu}
    </View>
  );
}

const isWholeFromNewest = ({ search, sort, type }: EpisodeView) => search === '' && sort === 'Newest' && type === 'All';

/** Rows with their swipes and menu. Signed out, there are no swipes. */
function useEpisodeRows(isSignedIn: boolean) {
  const { t } = useTranslation();
  const { change, enqueue } = useEpisodeActions();
  const { menu, open } = useEpisodeMenu({ canAddToList: true, marks: ['star', 'complete', 'read'] });
  const renderRow = useCallback(
    ({ item }: { item: LibraryEpisode }) => (
      <EpisodeRow
        getTrailing={
          isSignedIn
            ? (episode) => ({
                icon: CircleCheckIcon,
                label: t(episode.completed ? 'episode.markIncomplete' : 'episode.markCompleted'),
                onPress: () => change(episode, 'complete'),
                tone: 'neutral',
              })
            : undefined
        }
        item={item}
        look={CARD_LOOK}
        onMore={open}
        onPlayNext={isSignedIn ? (episode) => enqueue(episode, 'playNext') : undefined}
      />
    ),
    [change, enqueue, isSignedIn, open, t],
  );
  return { menu, renderRow };
}

const styles = StyleSheet.create({ page: { flex: 1 }, waiting: { paddingHorizontal: spacing.md } });
