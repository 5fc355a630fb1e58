import type { WorkStatus } from './common';
import type { ClipSortMode } from './lists';

export type Clip = {
  id: number /* > 0 */;
  episodeId: string;
  episodeSeq: number;
  episodeTitle: string;
  episodeCover: string | null;
  podcastName: string;
  podcastCover?: string | null /* "" = none */;
  point: number /* whole s, transcript clock */;
  clipStart?: number | null /* s */;
  clipEnd?: number | null /* s */;
  content: string | null /* may hold line breaks; blank until generated */;
  summary: { title: string | null; takeaways: string[] | null } | null;
  status: WorkStatus;
  waitingForEpisode?: boolean;
  episodeProcessing?: string; // "processing" and "failed" matter, any other = needs processing
  timeMayBeInaccurate?: boolean;
  audioLocation: string | null /* path; .mp4 = video, .m4a .mp3 .wav .aac = audio */;
  ossLink?: string | null /* download address; the single and the shared read carry it */;
  shared: string | null /* public share id */;
  createTime: string;
};
export type ClipProgressRow = {
  ClipId: number;
  Status: WorkStatus;
  WaitingForEpisode: boolean;
  EpisodeProcessing?: string;
};
export type ClipReviewSource =
  | { type: 'episode'; id: string; name: string }
  | { type: 'clip'; id: number; name: string }
  | { type: 'list'; id: number; name: string; sortMode: ClipSortMode }
  | { type: 'recent'; id: 'recent'; name: string };
export type ClipPlaybackContext = {
  clipIds: number[];
  currentIndex: number;
  skippedCount: number;
  source: ClipReviewSource;
};
export type ClipPlaybackItem = {
  id: number;
  title: string;
  cover: string /* "" = none */;
  podcastName: string;
  episodeId: string;
  episodeSeq: number;
  mediaType: 'audio' | 'video';
  mediaUrl: string;
};
export type ClipPlaybackMetadata = {
  id: number;
  title: string;
  cover: string | null;
  point: number;
  podcastName: string;
  episodeTitle: string;
};
