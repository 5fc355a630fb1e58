import type { RecordId, SavedPlayback, WorkStatus } from './common';

export type PodcastRecord = {
  Id: string;
  Seq: number;
  Name: string;
  Description: string | null /* HTML */;
  LargeImg: string | null;
  Source: string | null /* "youtube" = channel */;
  Owner: string | null;
  Genre: string | null;
  Url: string | null;
  LastPublishTime: string | null;
};
export type PodcastRow = {
  Id: RecordId;
  PodId: string;
  IsFavorite: boolean;
  IsPrivate: boolean;
  Podcast: PodcastRecord;
};
export type PodcastDetail = {
  podcast: PodcastRecord;
  seq: number;
  followInfo: { IsPrivate: boolean; IsFavorite: boolean; IsAutoHandle: boolean /* notifications */ } | null; // null = not following
  episodeCounts: { total: number; ready: number } | null;
  redirectSeq?: number;
}; // alone in result, with errorCode "redirect"
export type PodcastEpisodeItem = {
  id: string;
  seq: number;
  title: string | null;
  description: string | null /* HTML */;
  date: string /* as PublishTime, or "Unknown" */;
  duration: string | null;
  src: string | null /* media address */;
  cover: string | null /* podcast */;
  epCover: string | null;
  linkType: string;
  isPrivate: boolean;
  transcribed: boolean;
  podcastTitle: string;
  language: string | null;
  sampleDuration?: number /* s */;
  isVBR?: boolean;
  userSpec: null | {
    completed: boolean;
    seen: boolean;
    starred: boolean; // null signed out
    status?: WorkStatus;
    progress?: number /* % of processing */;
    playback: SavedPlayback | null;
  };
};
