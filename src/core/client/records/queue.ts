export type EpisodeQueueItem = {
  id: string /* episode Id */;
  seq: number;
  title: string;
  podName: string;
  podCover: string /* "" = none */;
  link: string;
  linkType: string | null;
  time: number /* s, resume */;
  duration: number | null /* s */;
  expectDuration: number | null /* s = SampleDuration */;
  expectTotalBytes: number | null;
  transcribed: boolean;
  completed: boolean;
  isVBR?: boolean;
  ut?: number; /* ms, local queue only */
};
export type EpisodeQueue = { list: EpisodeQueueItem[] /* at most 100, head first */; version: number };
