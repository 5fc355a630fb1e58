import type { RecordId } from './common';
import type { EpisodeRecord } from './episodes';
import type { PodcastRecord } from './podcasts';

export type SearchHitPage<H> = { result: H[]; estimatedTotalHits: number }; // no envelope, although it has `result`
export type EpisodeSearchHit = {
  id: string;
  seq: number;
  title: string;
  content: string /* plain text */;
  pod_name: string;
  img: string;
  publish_time: number /* unix s */;
  _formatted: { title: string; content: string }; /* matches in <em>…</em> */
};
export type PodcastSearchHit = {
  id: string;
  seq: number;
  name: string;
  description: string;
  img: string;
  last_publish_time: number /* unix s */;
  _formatted: { name: string; description: string };
};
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
export type TrendingEpisodeEntry = { Id: RecordId; Episode: EpisodeRecord };
export type TrendingPodcastEntry = { Id: RecordId; Podcast: PodcastRecord };
