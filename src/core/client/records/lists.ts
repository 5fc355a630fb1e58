import { anyId, nullable, nullish, number, numberId, oneOf, optional, record, text, type Shaped } from '../shapes';
import { queueState, savedPlayback } from './common';
import { episodeRecord } from './episodes';
import { podcastRecord } from './podcasts';

export const clipSortMode = oneOf(['AddedAt', 'ClipCreatedAt', 'EpisodeOrder'], 'AddedAt');
export type ClipSortMode = Shaped<typeof clipSortMode>;

export const userList = record({
  Id: numberId,
  Name: text /* <= 80 */,
  Description: nullish(text) /* <= 240 */,
  Type: oneOf(['Episodes', 'Podcasts', 'Clips'], 'Clips'),
  Icon: nullish(text) /* one of 28 keys, else drawn as "default" */,
  Count: number,
  Covers: nullable(text) /* JSON text of string[] */,
  UpdatedAt: text,
  Shared: nullable(text) /* public share id */,
  SortMode: optional(clipSortMode),
});
export type UserList = Shaped<typeof userList>;

export const listEpisodeEntry = record({
  Id: anyId,
  EpisodeId: text,
  EpisodeTitle: text,
  PodcastName: text,
  Episode: nullable(episodeRecord),
  Playback: nullish(savedPlayback), // own lists only, as the next one
  Queue: nullish(queueState),
});
export type ListEpisodeEntry = Shaped<typeof listEpisodeEntry>;

export const listPodcastEntry = record({ Id: anyId, PodcastId: text, PodcastName: text, Podcast: podcastRecord });
export type ListPodcastEntry = Shaped<typeof listPodcastEntry>;

export const collectionRecord = record({
  Seq: numberId,
  Name: text,
  Description: nullish(text),
  Covers: nullable(text) /* JSON text of string[] */,
  Episodes: text /* JSON text of number[]: Seqs in order */,
});
export type CollectionRecord = Shaped<typeof collectionRecord>;
