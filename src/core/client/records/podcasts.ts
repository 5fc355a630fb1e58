import { anyId, flag, nullable, number, numberId, optional, record, text, textId, type Shaped } from '../shapes';
import { savedPlayback, workStatus } from './common';

const podcastFields = {
  Id: text /* path value of every call but the detail */,
  Seq: numberId,
  Name: text,
  Description: nullable(text) /* HTML */,
  LargeImg: nullable(text),
  Source: nullable(text) /* "youtube" = channel */,
  Owner: nullable(text),
  Genre: nullable(text),
  Url: nullable(text),
  LastPublishTime: nullable(text),
};
export const podcastRecord = record(podcastFields);
export type PodcastRecord = Shaped<typeof podcastRecord>;

export const podcastRow = record({
  Id: anyId,
  PodId: text,
  IsFavorite: flag,
  IsPrivate: flag,
  Podcast: podcastRecord,
});
export type FollowedPodcast = Shaped<typeof podcastRow>;

/**
 * `Id` must stay after the spread to override the lenient one: an empty Id is refused here, but
 * stands as "" in `podcastRecord`.
 */
export const podcastDetail = record({
  podcast: record({ ...podcastFields, Id: textId }),
  seq: number,
  /** Null: not following. */
  followInfo: nullable(record({ IsPrivate: flag, IsFavorite: flag, IsAutoHandle: flag /* notifications */ })),
  episodeCounts: nullable(record({ total: number, ready: number })),
});
export type PodcastDetail = Shaped<typeof podcastDetail>;

export const podcastEpisodeItem = record({
  id: textId,
  seq: numberId,
  title: nullable(text),
  description: nullable(text) /* HTML */,
  date: text /* as PublishTime, or "Unknown" */,
  duration: nullable(text),
  src: nullable(text) /* media address */,
  cover: nullable(text) /* podcast */,
  epCover: nullable(text),
  linkType: text,
  isPrivate: flag,
  transcribed: flag,
  podcastTitle: text,
  language: nullable(text),
  sampleDuration: optional(number) /* s */,
  isVBR: optional(flag),
  /** Null signed out. */
  userSpec: nullable(
    record({
      completed: flag,
      seen: flag,
      starred: flag,
      status: optional(workStatus),
      progress: optional(number) /* % of processing */,
      playback: nullable(savedPlayback),
    }),
  ),
});
export type PodcastEpisodeItem = Shaped<typeof podcastEpisodeItem>;
