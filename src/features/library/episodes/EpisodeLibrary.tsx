import { useCallback, useDeferredValue } from 'react';
import AudioLinesIcon from 'lucide-react-native/icons/audio-lines';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';
import { EpisodeRow } from '@/features/actions/EpisodeRow';
import { useEpisodeActions } from '@/features/actions/useEpisodeActions';
import { useEpisodeMenu } from '@/features/actions/useEpisodeMenu';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { useTranslation } from '@/locales/useTranslation';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing } from '@/ui/theme';
import { EmptyList } from '../EmptyList';
import { LibraryList, type LibraryFrame } from '../LibraryList';
import { useLibraryView, type LibraryViewKind } from '../librarySession';
import { useEpisodeLibraryFilters } from './episodeFilters';
import type { EpisodeLibraryTab } from './episodeTabs';
import { useEpisodePages } from './useEpisodePages';
import { getTabMarks, useTabActions } from './useTabActions';

export type EpisodeViewKind = Extract<LibraryViewKind, 'episodes' | 'uploads' | 'hidden'>;

/** The tab that a view shows: uploads and removed episodes are one each. */
export function useEpisodeTab(view: EpisodeViewKind): EpisodeLibraryTab {
  const { episodeTab } = useLibraryView(view);
  if (view === 'uploads') return 'Uploaded';
  return view === 'hidden' ? 'Hidden' : episodeTab;
}

/** The listener's own episodes, one tab at a time. */
export function EpisodeLibrary({ view, frame }: { view: EpisodeViewKind; frame: LibraryFrame }) {
  const { t } = useTranslation();
  const tab = useEpisodeTab(view);
  const { search, restarts } = useLibraryView(view);
  const [filters] = useEpisodeLibraryFilters();
  const { episodes, pages } = useEpisodePages({ filters, search: useDeferredValue(search.trim()), tab });

  const { enqueue } = useEpisodeActions();
  const { getLastActions, getTrailing } = useTabActions(tab, pages.drop);
  const { menu, open } = useEpisodeMenu({ ...getTabMarks(tab), getLastActions });
  const playNext = useCallback((item: LibraryEpisode) => enqueue(item, 'playNext'), [enqueue]);
  const renderRow = useCallback(
    ({ item }: { item: LibraryEpisode }) => (
      <EpisodeRow
        getTrailing={getTrailing}
        item={item}
        onMore={open}
        onPlayNext={tab === 'Hidden' ? undefined : playNext}
      />
    ),
    [getTrailing, open, playNext, tab],
  );
  return (
    <>
      <LibraryList
        choices={[tab, filters, search, restarts]}
        empty={
          tab === 'Uploaded' ? (
            <EmptyList icon={AudioLinesIcon} isFiltered={search.trim() !== ''} title={t('upload.empty')} />
          ) : (
            <QueryFeedback message={t('library.empty.episodes')} />
          )
        }
        frame={frame}
        gap={spacing.xs}
        getKey={({ episode }) => episode.Id}
        kind={view}
        pages={pages}
        placeholder={<LibraryListSkeleton />}
        renderItem={renderRow}
        rows={episodes}
        testID="library-episodes"
      />
      {menu}
    </>
  );
}
