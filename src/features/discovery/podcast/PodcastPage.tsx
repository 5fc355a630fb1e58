import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import type { FlashListRef } from '@shopify/flash-list';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { PodcastDetail } from '@/core/client/records/podcasts';
import { usePages } from '@/core/client/usePages';
import { fromPodcastRow, type LibraryEpisode } from '@/core/content/libraryEpisode';
import { useLibraryEpisodes, useLiveEpisodes } from '@/core/processing/useLiveEpisodes';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useDetailHeaderTint } from '@/features/cards/tint/useDetailHeaderTint';
import { useAppMotion } from '@/ui/MotionProvider';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PodcastEpisodeList } from './PodcastEpisodeList';
import { PodcastEpisodeToolbar, type EpisodeView } from './PodcastEpisodeToolbar';
import { PodcastHeader } from './PodcastHeader';
import { usePodcastHeader } from './usePodcastHeader';

const FIRST_VIEW: EpisodeView = { search: '', sort: 'Newest', type: 'All' };

/** A podcast with its episodes. The header shrinks while the list scrolls. */
export function PodcastPage({ detail }: { detail: PodcastDetail }) {
  const { colors } = useAppTheme();
  const { podcast, episodeCounts } = detail;
  const [view, setView] = useState(FIRST_VIEW);
  const episodes = usePages(
    '/api/no-auth/podcasts/{podId}/episodes/inf',
    { path: { podId: podcast.Id }, query: { name: view.search || null, sort: view.sort, type: view.type } },
    { getKey: ({ id }) => id },
  );
  const isFiltered = view.search !== '' || view.type !== 'All';
  const isReadAsEmpty = !episodes.isPending && !episodes.isError && episodes.rows.length === 0;
  useNewEpisodes(!isFiltered && isReadAsEmpty, episodeCounts?.total ?? 0);
  const readRows = useLibraryEpisodes(episodes.rows, fromPodcastRow);
  const rows = useLiveEpisodes(readRows);
  const playLatest = usePlayLatest(readRows, isWholeFromNewest(view));

  const blurTarget = useRef<View>(null);
  const [toolbarHeight, setToolbarHeight] = useState(54);
  const header = usePodcastHeader(podcast);
  const tint = useDetailHeaderTint(podcast.LargeImg, 'podcast');
  const { reduceMotion } = useAppMotion();
  const list = useRef<FlashListRef<LibraryEpisode>>(null);
  const changeView = (next: EpisodeView) => {
    header.keepHeight();
    setView(next);
  };
  /** Below the whole header, the keyboard would hide the search field. */
  const collapseHeader = () => {
    if (!list.current) return header.openCompact();
    if (header.scrollY.get() >= header.pinOffset) return;
    list.current.scrollToOffset({ animated: !reduceMotion, offset: header.pinOffset });
  };

  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID="screen-podcast">
      <BlurTargetView ref={blurTarget} style={styles.page}>
        <PodcastEpisodeList
          header={header}
          pages={episodes}
          podId={podcast.Id}
          ref={list}
          resetKey={JSON.stringify(view)}
          rows={rows}
          topInset={header.expandedHeaderHeight + toolbarHeight}
        />
      </BlurTargetView>
      <PodcastEpisodeToolbar
        artworkColor={tint.artworkColor}
        blurTarget={blurTarget}
        counts={episodeCounts}
        header={header}
        onChange={changeView}
        onHeightChange={setToolbarHeight}
        onSearchOpen={collapseHeader}
        podId={podcast.Id}
        view={view}
      />
      <PodcastHeader blurTarget={blurTarget} detail={detail} header={header} playLatest={playLatest} tint={tint} />
    </View>
  );
}

const isWholeFromNewest = ({ search, sort, type }: EpisodeView) => search === '' && sort === 'Newest' && type === 'All';

/** A podcast that is new to the service may get its episodes after the list was read, for example with "Follow". */
function useNewEpisodes(isListEmpty: boolean, count: number): void {
  const readFor = useRef(0);
  useEffect(() => {
    if (!isListEmpty || readFor.current === count) return;
    readFor.current = count;
    void queryClient.invalidateQueries({ queryKey: queryKeys.podcastEpisodesInf });
  }, [count, isListEmpty]);
}

/**
 * Plays the podcast's latest episode; null while there is none to play. Once the whole list was seen from its newest
 * episode on, a filter, another order or a search doesn't change which one that is.
 */
function usePlayLatest(rows: LibraryEpisode[], isWholeFromNewest: boolean): (() => Promise<void>) | null {
  const { play } = useEpisodeActions();
  const first = rows.find(({ episode }) => episode.Link) ?? null;
  const [remembered, setRemembered] = useState<LibraryEpisode | null>(null);
  if (isWholeFromNewest && first && first !== remembered) setRemembered(first);
  const latest = remembered ?? first;
  return latest && (() => play(latest));
}

const styles = StyleSheet.create({ page: { flex: 1 } });
