import { flag, list, nullable, number, numberId, optional, record, text, textId, type Shaped } from '../shapes';

export const episodeQueueItem = record({
  id: textId /* episode Id */,
  seq: numberId,
  title: text,
  podName: text,
  podCover: text /* "" = none */,
  link: text,
  linkType: nullable(text),
  time: number /* s, resume */,
  duration: nullable(number) /* s */,
  expectDuration: nullable(number) /* s = SampleDuration */,
  expectTotalBytes: nullable(number),
  transcribed: flag,
  completed: flag,
  isVBR: optional(flag),
  ut: optional(number) /* ms, local queue only */,
});
export type EpisodeQueueItem = Shaped<typeof episodeQueueItem>;

export const episodeQueue = record({ list: list(episodeQueueItem) /* at most 100, head first */, version: number });
export type EpisodeQueue = Shaped<typeof episodeQueue>;
