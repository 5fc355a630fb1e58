import type { ReplyEnvelope } from '../records/common';
import type { EpisodeRecord } from '../records/episodes';
import type { CollectionRecord } from '../records/lists';
import type {
  DirectoryPodcast,
  EpisodeSearchHit,
  PodcastSearchHit,
  SearchHitPage,
  TrendingEpisodeEntry,
  TrendingPodcastEntry,
} from '../records/search';
import type { Call, None, Page, Send } from '../call';

type SearchPage = { q: string; page: number; hitsPerPage: number };
export type TrendingSection = 'collections' | 'episodes' | 'podcasts' | 'latest';
/** `videos` come with "episodes". An empty list may come as null. */
export type TrendingReply = {
  collections?: CollectionRecord[] | null;
  episodes?: TrendingEpisodeEntry[] | null;
  videos?: TrendingEpisodeEntry[] | null;
  podcasts?: TrendingPodcastEntry[] | null;
  latestTranscribedEpisodes?: EpisodeRecord[] | null;
};
export type CollectionReply = { collection: CollectionRecord; episodes: EpisodeRecord[] | null };

/** Trending, collections and search. */
export interface DiscoveryPaths {
  '/api/trending': { get: Call<{ query: { options: { include: TrendingSection[] } } }, TrendingReply> };
  '/api/trending/episodes': { get: Call<{ query: Page }, TrendingEpisodeEntry[]> };
  '/api/trending/podcasts': { get: Call<{ query: Page }, TrendingPodcastEntry[]> };
  '/api/trending/latest': { get: Call<{ query: Page }, EpisodeRecord[]> };
  '/api/trending/collections': { get: Call<{ query: Page }, CollectionRecord[]> };
  '/api/trending/collections/{seq}': { get: Call<{ path: { seq: number } }, CollectionReply | null> };

  '/api/search/episodes': { get: Call<{ query: SearchPage }, SearchHitPage<EpisodeSearchHit>> };
  '/api/search/podcasts': { get: Call<{ query: SearchPage }, SearchHitPage<PodcastSearchHit>> };
  /** Keys are `<trackId>Apple` and `<feedUrl>RSS`; the reply holds the known ones. */
  '/api/search/podcasts/by-original-index': {
    post: Send<None, { indexs: string[] }, Record<string, { seq: number | null }>>;
  };
  '/api/podcasts/itunes': {
    post: Send<None, { podcastItunes: DirectoryPodcast }, ReplyEnvelope<{ podcastSeq: number }>>;
  };
}
