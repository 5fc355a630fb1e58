import { answerWithin } from '@/core/answerWithin';
import { apiClient } from '@/core/client/apiClient';
import type { DirectoryPodcast } from '@/core/client/records/search';
import { systemClock } from '@/core/clock';
import { isRecord } from '@/core/content/readProperty';
import { runtimeConfig } from '@/core/runtimeConfig';

/** The page shows a placeholder until the search has ended. So a silent directory counts as failed after this time. */
const PATIENCE_MS = 5000;

/** `seq` is the podcast's number on the service. It is null if the service lacks the podcast. */
export type FoundPodcast = DirectoryPodcast & { seq: number | null };

/**
 * Searches the public directory, and asks the service which of the podcasts it has. If the first directory fails, the
 * second is asked.
 */
export async function searchPodcastDirectory(term: string, signal: AbortSignal): Promise<FoundPodcast[]> {
  const podcasts = parsePodcasts(await askDirectories(encodeURIComponent(term), signal));
  if (podcasts.length === 0) return [];
  const known = await findKnown(podcasts, signal);
  return podcasts.map((podcast) => {
    const [byNumber, byFeed] = getIndexKeys(podcast);
    return { ...podcast, seq: known[byNumber]?.seq ?? known[byFeed]?.seq ?? null };
  });
}

/** Adds a podcast of the directory to the service. Returns its number there. */
export async function addDirectoryPodcast({ seq: _, ...podcastItunes }: FoundPodcast): Promise<number> {
  return (await apiClient.POST('/api/podcasts/itunes', { body: { podcastItunes } })).data.podcastSeq;
}

/** A directory is asked only if the build has its address. */
async function askDirectories(term: string, signal: AbortSignal): Promise<unknown[]> {
  const { appleDirectoryUrl, indexDirectoryUrl } = runtimeConfig;
  const askIndex = () => (indexDirectoryUrl ? fetchResults(`${indexDirectoryUrl}?term=${term}`, signal) : []);
  if (!appleDirectoryUrl) return askIndex();
  try {
    return await fetchResults(`${appleDirectoryUrl}?term=${term}&entity=podcast&attribute=titleTerm`, signal);
  } catch (error) {
    if (signal.aborted || !indexDirectoryUrl) throw error;
    return askIndex();
  }
}

const fetchResults = (address: string, signal: AbortSignal): Promise<unknown[]> =>
  answerWithin(systemClock, PATIENCE_MS, async () => {
    const reply = await fetch(address, { signal });
    if (!reply.ok) throw new Error(`Directory search failed: ${reply.status}`);
    const body: unknown = await reply.json();
    if (!isRecord(body) || !Array.isArray(body.results)) throw new Error('The directory answered without results');
    return body.results;
  });

/** Leaves out entries without number, name or feed, and later ones of the same feed. */
function parsePodcasts(results: unknown[]): DirectoryPodcast[] {
  const feeds = new Set<string>();
  return results.filter(isRecord).flatMap((entry) => {
    const { trackId } = entry;
    const read = (field: string) => (typeof entry[field] === 'string' ? entry[field] : '');
    const [trackName, feedUrl] = [read('trackName'), read('feedUrl')];
    if (typeof trackId !== 'number' || !trackName || !feedUrl || feeds.has(feedUrl)) return [];
    feeds.add(feedUrl);
    return {
      trackId,
      trackName,
      feedUrl,
      artistName: read('artistName'),
      trackViewUrl: read('trackViewUrl'),
      artworkUrl60: read('artworkUrl60'),
      artworkUrl100: read('artworkUrl100'),
      artworkUrl600: read('artworkUrl600'),
      primaryGenreName: read('primaryGenreName'),
      country: read('country'),
    };
  });
}

const getIndexKeys = ({ trackId, feedUrl }: DirectoryPodcast) => [`${trackId}Apple`, `${feedUrl}RSS`] as const;

type KnownPodcasts = Partial<Record<string, { seq: number | null }>>;

async function findKnown(podcasts: DirectoryPodcast[], signal: AbortSignal): Promise<KnownPodcasts> {
  try {
    const body = { indexs: podcasts.flatMap(getIndexKeys) };
    const ask = () => apiClient.POST('/api/search/podcasts/by-original-index', { body, signal });
    return (await answerWithin(systemClock, PATIENCE_MS, ask)).data ?? {};
  } catch {
    // Every podcast then counts as new. Adding one that the service has returns the known number.
    return {};
  }
}
