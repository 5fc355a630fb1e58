import { useQuery } from '@tanstack/react-query';
import { usePages } from '@/core/client/usePages';
import { isImportableUrl } from '@/features/import/importableUrl';
import { useDebouncedValue } from '@/ui/rendering/useDebouncedValue';
import { searchPodcastDirectory, type FoundPodcast } from './podcastDirectory';
import { useSearchSession } from './searchSession';

const TYPING_MS = 300;
const DIRECTORY_STALE_MS = 5 * 60_000;
const NONE: FoundPodcast[] = [];

/** The state of the search. Only the selected tab sends requests. */
export function useSearch() {
  const { query, tab } = useSearchSession();
  const text = query.trim();
  const isLink = isImportableUrl(text);
  const settled = useDebouncedValue(text, TYPING_MS);
  // A cleared field takes effect at once. Links are never searched for. `settled` may still be a link that was just
  // replaced.
  const term = text === '' || isLink || isImportableUrl(settled) ? '' : settled;
  const isActive = term !== '';

  const enabledOn = (one: typeof tab) => ({ enabled: isActive && tab === one });
  const options = { getKey: ({ id }: { id: string }) => id };
  const episodes = usePages('/api/search/episodes', { query: { q: term } }, { ...options, ...enabledOn('episodes') });
  const podcasts = usePages('/api/search/podcasts', { query: { q: term } }, { ...options, ...enabledOn('podcasts') });
  const directory = useQuery({
    ...enabledOn('podcasts'),
    queryFn: ({ signal }) => searchPodcastDirectory(term, signal),
    queryKey: ['podcast-directory', term],
    retry: false,
    staleTime: DIRECTORY_STALE_MS,
  });
  const isOnPodcasts = isActive && tab === 'podcasts';
  return {
    directoryPodcasts: (isOnPodcasts && directory.data) || NONE,
    episodes,
    isActive,
    isDirectoryLoading: isOnPodcasts && directory.isLoading,
    isLink,
    podcasts,
    tab,
    term,
    text,
  };
}

export type Search = ReturnType<typeof useSearch>;
