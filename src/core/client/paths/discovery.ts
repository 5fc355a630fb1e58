/*
 * Describes what a listener can find without having it in the library: trending lists, collections
 * and search results. One call gives several trending sections together, and further paths give
 * them page by page. Podcasts found in an outside directory are matched to the service's own `seq`
 * numbers by their original index, or handed in to get one. Some reply types are derived from the
 * shapes that read them, so a change to such a shape changes the type with it.
 */
import type { Call, None, Page, Send } from '../call';
import type { ReplyEnvelope } from '../records/common';
import { episodeRecord, type EpisodeRecord } from '../records/episodes';
import { collectionRecord, type CollectionRecord } from '../records/lists';
import {
  episodeSearchHit,
  podcastSearchHit,
  searchHitPage,
  trendingEpisodeEntry,
  trendingPodcastEntry,
  type DirectoryPodcast,
  type EpisodeSearchHit,
  type PodcastSearchHit,
  type SearchHitPage,
  type TrendingEpisodeEntry,
  type TrendingPodcastEntry,
} from '../records/search';
import type { Replies } from '../replies';
import { ifAny, list, map, nullable, nullish, number, numberId, record, type Shaped } from '../shapes';

/**
 * Search counts its pages with hitsPerPage, which also makes these paths a PagedPath. PagedRequest
 * drops page and hitsPerPage, so a caller of a paged search gives just `q`.
 */
type SearchPage = { q: string; page: number; hitsPerPage: number };
/**
 * These are names for the request, not keys of the reply: "latest" has no key of its own name
 * there, but latestTranscribedEpisodes.
 */
export type TrendingSection = 'collections' | 'episodes' | 'podcasts' | 'latest';
/** `videos` come with "episodes". An empty list may come as null. */
const trendingReply = record({
  collections: nullish(list(collectionRecord)),
  episodes: nullish(list(trendingEpisodeEntry)),
  videos: nullish(list(trendingEpisodeEntry)),
  podcasts: nullish(list(trendingPodcastEntry)),
  latestTranscribedEpisodes: nullish(list(episodeRecord)),
});
/**
 * Derived from the shape above, so a section added there appears here without a second edit.
 */
export type TrendingReply = Shaped<typeof trendingReply>;
/**
 * Two different nulls: the whole reply is null if there is no such collection, while null
 * `episodes` belong to a collection that was found.
 */
const collectionReply = record({ collection: collectionRecord, episodes: nullable(list(episodeRecord)) });
export type CollectionReply = Shaped<typeof collectionReply>;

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
    /**
     * Look up every key with care. If two are sent, such as `12Apple` and `34Apple`, and one is
     * known, the reply has one entry. A known one may still have a null `seq`.
     */
    post: Send<None, { indexs: string[] }, Record<string, { seq: number | null }>>;
  };
  '/api/podcasts/itunes': {
    /**
     * Takes the directory's whole record, not its id, and gives the podcast's number in the
     * service.
     */
    post: Send<None, { podcastItunes: DirectoryPodcast }, ReplyEnvelope<{ podcastSeq: number }>>;
  };
}

/**
 * The two numbers of a podcast are read differently on purpose of their types: `seq` from the
 * index lookup may be null, but podcastSeq must be there.
 */
export const discoveryReplies: Replies<DiscoveryPaths> = {
  '/api/trending': { get: trendingReply },
  '/api/trending/episodes': { get: list(trendingEpisodeEntry) },
  '/api/trending/podcasts': { get: list(trendingPodcastEntry) },
  '/api/trending/latest': { get: list(episodeRecord) },
  '/api/trending/collections': { get: list(collectionRecord) },
  '/api/trending/collections/{seq}': { get: ifAny(collectionReply) },
  '/api/search/episodes': { get: searchHitPage(episodeSearchHit) },
  '/api/search/podcasts': { get: searchHitPage(podcastSearchHit) },
  '/api/search/podcasts/by-original-index': { post: map(record({ seq: nullable(number) })) },
  '/api/podcasts/itunes': { post: { result: record({ podcastSeq: numberId }) } },
};
