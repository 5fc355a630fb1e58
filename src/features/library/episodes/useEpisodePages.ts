import { useMemo } from 'react';
import type { EpisodeRecord, FeedEpisodeRow } from '@/core/client/records/episodes';
import { usePages, type Pages } from '@/core/client/usePages';
import {
  fromFeedRow,
  fromHistoryRow,
  fromLibraryRow,
  fromUploadRow,
  type LibraryEpisode,
} from '@/core/content/libraryEpisode';
import { useLibraryEpisodes, useLiveEpisodes } from '@/core/processing/useLiveEpisodes';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import type { EpisodeLibraryFilters } from './episodeFilters';
import type { EpisodeLibraryTab } from './episodeTabs';
import { getInboxCursor } from './inboxCursor';
import { matchesLibrarySearch } from './matchesLibrarySearch';

/** Tabs that the service keeps in one list, and what it calls them. */
const libraryTypes = {
  Starred: 'Starred',
  Read: 'Read',
  Process: 'Processed',
  Imported: 'Imported',
  Hidden: 'All',
} as const;
type LibraryTab = keyof typeof libraryTypes;
const isLibraryTab = (tab: EpisodeLibraryTab): tab is LibraryTab => tab in libraryTypes;

const getId = (row: Pick<EpisodeRecord, 'Id'> | null) => row?.Id;
const fromUpdateRow = (row: FeedEpisodeRow) => (row.user_episodes?.[0]?.IsHidden ? null : fromFeedRow(row));
const inboxCursor = { after: getInboxCursor, first: null };

type EpisodePagesOptions = {
  tab: EpisodeLibraryTab;
  /** Null while they are being read. */
  filters: EpisodeLibraryFilters | null;
  search: string;
};

/** The episodes of a tab. Only its own list is read; pages that were read before stay until the app ends. */
export function useEpisodePages({ tab, filters, search }: EpisodePagesOptions) {
  const name = search || null;
  const read = (isShown: boolean) => ({ enabled: isShown, gcTime: Infinity });
  const inbox = usePages(
    '/api/user/episodes/inbox',
    {},
    { ...read(tab === 'Inbox' && filters !== null), cursor: inboxCursor, getKey: getId },
  );
  const updates = usePages(
    '/api/user/episodes/followed',
    { query: { options: { filter: filters?.updates ?? 'All' } } },
    { ...read(tab === 'Updates' && filters !== null), getKey: getId },
  );
  const library = usePages(
    '/api/user/episodes/inf',
    { query: { hidden: tab === 'Hidden', name, type: isLibraryTab(tab) ? libraryTypes[tab] : 'All' } },
    { ...read(isLibraryTab(tab)), getKey: ({ Episode }) => Episode?.Id },
  );
  const history = usePages('/api/user/play-history', {}, { ...read(tab === 'PlayHistory'), getKey: getId });
  const uploads = usePages(
    '/api/user/upload-audios',
    { query: { name } },
    { ...read(tab === 'Uploaded'), getKey: getId },
  );

  const episodesOfInbox = useNotInQueue(useLibraryEpisodes(inbox.rows, fromFeedRow), filters?.inbox === 'NotInQueue');
  const episodesOfUpdates = useLibraryEpisodes(updates.rows, fromUpdateRow);
  const episodesOfLibrary = useLibraryEpisodes(library.rows, fromLibraryRow);
  const episodesOfHistory = useLibraryEpisodes(history.rows, fromHistoryRow);
  const episodesOfUploads = useLibraryEpisodes(uploads.rows, fromUploadRow);

  const lists: Record<Exclude<EpisodeLibraryTab, LibraryTab>, [Pages<unknown>, LibraryEpisode[]]> = {
    Inbox: [inbox, episodesOfInbox],
    Updates: [updates, episodesOfUpdates],
    PlayHistory: [history, episodesOfHistory],
    Uploaded: [uploads, episodesOfUploads],
  };
  const [pages, episodes] = isLibraryTab(tab) ? [library, episodesOfLibrary] : lists[tab];
  const isSearchedHere = tab === 'Inbox' || tab === 'Updates' || tab === 'PlayHistory';
  const found = useFound(episodes, isSearchedHere ? search : '');
  return { pages, episodes: useLiveEpisodes(found) };
}

/** Without the episodes in the queue. One that is added to the queue disappears at once. */
function useNotInQueue(episodes: LibraryEpisode[], isWanted: boolean): LibraryEpisode[] {
  const { episodeQueue } = usePlayerCommands();
  return useMemo(() => {
    if (!isWanted) return episodes;
    const queued = new Set(episodeQueue.map(({ seq }) => seq));
    return episodes.filter(({ episode }) => !queued.has(episode.Seq));
  }, [episodeQueue, episodes, isWanted]);
}

function useFound(episodes: LibraryEpisode[], search: string): LibraryEpisode[] {
  return useMemo(
    () => (search ? episodes.filter(({ episode }) => matchesLibrarySearch(episode, search)) : episodes),
    [episodes, search],
  );
}
