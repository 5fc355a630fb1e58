/*
 * Describes search results and trending entries, which reuse the records of episodes and podcasts.
 * Hits have flat fields of their own, so they can't pass for those records.
 */
import { anyId, list, number, numberId, optional, record, text, textId, type Shape, type Shaped } from '../shapes';
import { episodeRecord } from './episodes';
import { podcastRecord } from './podcasts';

/** No envelope, although it has `result`. */
export type SearchHitPage<Hit> = { result: Hit[]; estimatedTotalHits: number };
/**
 * Hits that can't be read drop out of `result`, while `estimatedTotalHits` stays as sent. With 20
 * hits of which one lacks its id, 19 rows remain, so don't count rows to find the end.
 */
export const searchHitPage = <Hit>(hit: Shape<Hit>): Shape<SearchHitPage<Hit>> =>
  record({ result: list(hit), estimatedTotalHits: number });

export const episodeSearchHit = record({
  id: textId,
  seq: numberId,
  title: text,
  content: text /* plain text */,
  pod_name: text,
  img: text,
  publish_time: number /* unix s */,
  _formatted: optional(record({ title: text, content: text })) /* matches in <em>…</em> */,
});
export type EpisodeSearchHit = Shaped<typeof episodeSearchHit>;

export const podcastSearchHit = record({
  id: textId,
  seq: numberId,
  name: text,
  description: text,
  img: text,
  last_publish_time: number /* unix s */,
  _formatted: optional(record({ name: text, description: text })),
});
export type PodcastSearchHit = Shaped<typeof podcastSearchHit>;

/**
 * A plain type without a shape: nothing here checks or mends such an entry, so whoever takes one
 * in has to.
 */
export type DirectoryPodcast = {
  trackId: number;
  trackName: string;
  feedUrl: string; // these three needed, texts not empty
  artistName: string;
  trackViewUrl: string;
  artworkUrl60: string;
  artworkUrl100: string;
  artworkUrl600: string;
  primaryGenreName: string;
  country: string;
};

/**
 * The entry fails as a whole if its episode can't be read, since `episodeRecord` is neither
 * nullable nor optional here.
 */
export const trendingEpisodeEntry = record({ Id: anyId, Episode: episodeRecord });
export type TrendingEpisodeEntry = Shaped<typeof trendingEpisodeEntry>;
export const trendingPodcastEntry = record({ Id: anyId, Podcast: podcastRecord });
export type TrendingPodcastEntry = Shaped<typeof trendingPodcastEntry>;
