import { useCallback, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FlashListRef } from '@shopify/flash-list';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { Pages } from '@/core/client/usePages';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { useAuth } from '@/core/session/AuthProvider';
import { EpisodeRow } from '@/features/actions/EpisodeRow';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useEpisodeMenu } from '@/features/actions/useEpisodeMenu';
import { getCollapsingContentStyle } from '@/features/cards/detail/collapse';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { useTranslation } from '@/locales/useTranslation';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useTurn } from '@/ui/rendering/useTurn';
import { spacing } from '@/ui/theme';
import { PullEarlierButton } from './PullEpisodes';
import type { PodcastHeaderState } from './usePodcastHeader';

const CARD_LOOK = { showDescription: true, showPodcastFooter: false };

type PodcastEpisodeListProps = {
  header: PodcastHeaderState;
  pages: Pages<unknown>;
  podId: string;
  ref: Ref<FlashListRef<LibraryEpisode>>;
  resetKey: string;
  rows: LibraryEpisode[];
  /** The height that header and toolbar cover. */
  topInset: number;
};

/** The episodes of a podcast. Scrolling them moves the header. */
export function PodcastEpisodeList({ header, pages, podId, ref, resetKey, rows, topInset }: PodcastEpisodeListProps) {
  const { t } = useTranslation();
  const isSignedIn = useAuth().user !== null;
  const { menu, renderRow } = useEpisodeRows(isSignedIn);
  // Draw the header first, and the list when it has rows. Both in one frame would take too long.
  const isListDue = useTurn(!pages.isPending);
  const placeholder = <LibraryListSkeleton showPodcastFooter={false} />;
  const isRead = !pages.isPending && (!pages.isError || rows.length > 0);
  if (!isListDue) {
    return <View style={[styles.waiting, { paddingTop: topInset - header.startOffset }]}>{placeholder}</View>;
  }
  return (
    <>
      <PagedList
        contentContainerStyle={getCollapsingContentStyle(header.pinOffset)}
        empty={<QueryFeedback message={t('podcast.empty')} />}
        footer={isSignedIn && isRead && !pages.hasMore && <PullEarlierButton podId={podId} />}
        gap={spacing.xs}
        getKey={({ episode }) => episode.Id}
        onRefresh={() =>
          Promise.all([
            pages.refetch(),
            queryClient.refetchQueries({ queryKey: queryKeys.podcastDetail, type: 'active' }),
          ])
        }
        onScrollOffset={header.applyScrollOffset}
        pages={pages}
        placeholder={placeholder}
        ref={ref}
        renderItem={renderRow}
        resetKey={resetKey}
        rows={rows}
        snapToEnd={false}
        snapToOffsets={header.snapOffsets}
        startOffset={header.startOffset}
        testID="podcast-episodes"
        topInset={topInset}
      />
      {menu}
    </>
  );
}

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

const styles = StyleSheet.create({ waiting: { paddingHorizontal: spacing.md } });
