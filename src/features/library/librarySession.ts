import { create } from 'zustand';
import { registerAccountReset } from '@/core/accountChanges';
import type { ListMemory, ListPlace } from '@/ui/lists/listPlace';
import type { ChosenEpisodeTab } from './episodes/episodeTabs';

/** The four kinds of the Library tab, in their order there. */
export const LIBRARY_KINDS = ['episodes', 'podcasts', 'clips', 'lists'] as const;
export type LibraryKind = (typeof LIBRARY_KINDS)[number];
/** Uploads and removed episodes have pages of their own. */
export type LibraryViewKind = LibraryKind | 'uploads' | 'hidden';

/** How a list of the library was left. Each list uses the fields that it has a control for. */
type LibraryView = {
  episodeTab: ChosenEpisodeTab;
  podcastFilter: 'All' | 'Starred' | 'Private';
  podcastSort: 'Update' | 'Follow';
  listFilter: 'All' | 'Episodes' | 'Podcasts' | 'Clips';
  search: string;
  /** Where the list had been scrolled to when its page went away. */
  place: ListPlace | null;
  /** Counts how often the list was asked to start over from its top. */
  restarts: number;
};

type LibrarySession = {
  /** Another object for each account: tells a list that belongs to the one before. */
  owner: object;
  views: Record<LibraryViewKind, LibraryView>;
};

const NEW_VIEW: LibraryView = {
  episodeTab: 'Inbox',
  podcastFilter: 'All',
  podcastSort: 'Update',
  listFilter: 'All',
  search: '',
  place: null,
  restarts: 0,
};

const createSession = (): LibrarySession => ({
  owner: {},
  views: {
    episodes: NEW_VIEW,
    podcasts: NEW_VIEW,
    clips: NEW_VIEW,
    lists: NEW_VIEW,
    uploads: NEW_VIEW,
    hidden: NEW_VIEW,
  },
});

/** Remembers each list of the library until the app ends or another account signs in. */
export const useLibrarySession = create(createSession);
registerAccountReset(() => useLibrarySession.setState(createSession()));

export const useLibraryView = (kind: LibraryViewKind) => useLibrarySession(({ views }) => views[kind]);

export function updateLibraryView(kind: LibraryViewKind, change: Partial<LibraryView>): void {
  useLibrarySession.setState(({ views }) => ({ views: { ...views, [kind]: { ...views[kind], ...change } } }));
}

/** Shows the list from its top, also if it is open already. */
export function restartLibraryList(kind: LibraryViewKind, change: Partial<LibraryView> = {}): void {
  const { restarts } = useLibrarySession.getState().views[kind];
  updateLibraryView(kind, { ...change, place: null, restarts: restarts + 1 });
}

/** For `PagedList`. What a list of an earlier account remembers as it goes away is dropped. */
export function createLibraryMemory(kind: LibraryViewKind): ListMemory {
  const { owner } = useLibrarySession.getState();
  return {
    read: () => useLibrarySession.getState().views[kind].place,
    keep: (place) => {
      if (useLibrarySession.getState().owner === owner) updateLibraryView(kind, { place });
    },
  };
}
