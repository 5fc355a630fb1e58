import type { QueueState, RecordId, SavedPlayback } from './common';
import type { EpisodeRecord } from './episodes';
import type { PodcastRecord } from './podcasts';

export type UserList = {
  Id: number;
  Name: string /* <= 80 */;
  Description?: string | null /* <= 240 */;
  Type: 'Episodes' | 'Podcasts' | 'Clips';
  Icon?: string | null /* one of 28 keys, else drawn as "default" */;
  Count: number;
  Covers: string | null /* JSON text of string[] */;
  UpdatedAt: string;
  Shared: string | null /* public share id */;
  SortMode?: ClipSortMode;
};
export type ClipSortMode = 'AddedAt' | 'ClipCreatedAt' | 'EpisodeOrder';
export type ListEpisodeEntry = {
  Id: RecordId;
  EpisodeId: string;
  EpisodeTitle: string;
  PodcastName: string;
  Episode: EpisodeRecord | null;
  Playback?: SavedPlayback | null;
  Queue?: QueueState | null;
}; // last two: own lists only
export type ListPodcastEntry = { Id: RecordId; PodcastId: string; PodcastName: string; Podcast: PodcastRecord };
export type CollectionRecord = {
  Seq: number;
  Name: string;
  Description?: string | null;
  Covers: string | null /* JSON text of string[] */;
  Episodes: string; /* JSON text of number[]: Seqs in order */
};
