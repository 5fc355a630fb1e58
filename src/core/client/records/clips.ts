import {
  flag,
  kinds,
  list,
  nullable,
  nullish,
  number,
  numberId,
  oneOf,
  optional,
  orElse,
  record,
  text,
  textId,
  type Shaped,
} from '../shapes';
import { workStatus, workStatuses } from './common';
import { clipSortMode } from './lists';

export const clip = record({
  id: numberId /* > 0 */,
  episodeId: text,
  episodeSeq: number,
  episodeTitle: text,
  episodeCover: nullable(text),
  podcastName: text,
  podcastCover: nullish(text) /* "" = none */,
  point: number /* whole s, transcript clock */,
  clipStart: nullish(number) /* s */,
  clipEnd: nullish(number) /* s */,
  content: nullable(text) /* may hold line breaks; blank until generated */,
  summary: nullable(record({ title: nullable(text), takeaways: nullable(list(text)) })),
  status: oneOf(workStatuses, 'processing'),
  waitingForEpisode: optional(flag),
  episodeProcessing: optional(text), // "processing" and "failed" matter, any other = needs processing
  timeMayBeInaccurate: optional(flag),
  audioLocation: nullable(text) /* path; .mp4 = video, .m4a .mp3 .wav .aac = audio */,
  ossLink: nullish(text) /* download address; the single and the shared read carry it */,
  shared: nullable(text) /* public share id */,
  createTime: text,
});
export type Clip = Shaped<typeof clip>;

export const clipProgressRow = record({
  ClipId: numberId,
  Status: workStatus,
  WaitingForEpisode: flag,
  EpisodeProcessing: optional(text),
});
export type ClipProgressRow = Shaped<typeof clipProgressRow>;

export const clipReviewSource = kinds('type', {
  episode: record({ id: textId, name: text }),
  clip: record({ id: numberId, name: text }),
  list: record({ id: numberId, name: text, sortMode: clipSortMode }),
  recent: record({ id: oneOf(['recent'], 'recent'), name: text }),
});
export type ClipReviewSource = Shaped<typeof clipReviewSource>;

export const clipPlaybackContext = record({
  clipIds: list(numberId),
  currentIndex: number,
  skippedCount: number,
  source: orElse(clipReviewSource, () => ({ type: 'recent' })) /* only its name is shown */,
});
export type ClipPlaybackContext = Shaped<typeof clipPlaybackContext>;

export const clipPlaybackItem = record({
  id: numberId,
  title: text,
  cover: text /* "" = none */,
  podcastName: text,
  episodeId: text,
  episodeSeq: number,
  mediaType: oneOf(['audio', 'video'], 'audio'),
  mediaUrl: textId,
});
export type ClipPlaybackItem = Shaped<typeof clipPlaybackItem>;

export const clipPlaybackMetadata = record({
  id: numberId,
  title: text,
  cover: nullable(text),
  point: number,
  podcastName: text,
  episodeTitle: text,
});
export type ClipPlaybackMetadata = Shaped<typeof clipPlaybackMetadata>;
