import type { LanguageValue, QueueState, SavedPlayback } from './common';

export type EpisodeRecord = {
  Id: string; // path value of every call but the detail
  Seq: number; // public number: detail, routes, queue, share links
  Title: string | null;
  Description: string | null; // HTML
  PublishTime: string; // ISO date-time, or "5 Mar 2024" (a UTC date); may be ""
  UpdateTime?: string | null; // same forms; shown by the latest page
  Duration: string | null; // "3600", "2:03" or "1:02:03"
  Link: string | null; // media address; "users/…" = uploaded audio; null = nothing to play
  LinkType: string | null; // "youtube" exactly so, else a file type: "mp3", "m4a"
  EpImg: string | null; // own artwork; "" or null: Img stands in
  Img: string; // podcast artwork
  PodName: string;
  PodSeq: number | null; // link to the podcast only when > 0
  Transcribed: boolean;
  Indexed: number; // -1 = private
  IsVBR?: boolean | null; // variable bit rate
  SampleDuration?: number | null; // s, expected length of the media
  Size?: number | null; // bytes
  Source?: string; // "Upload" = the listener's own upload
  Url?: string; // web page of the episode
  Language?: LanguageValue;
};

// rows of the signed-in listener's lists
export type FeedEpisodeRow = EpisodeRecord & {
  Playback: SavedPlayback | null;
  user_episodes: { IsHidden?: boolean; IsCompleted?: boolean; IsSeen?: boolean; IsFavorite?: boolean }[] | null;
}; // first counts; may be [] or null
export type LibraryRow = {
  Episode: EpisodeRecord | null;
  IsCompleted: boolean;
  IsSeen: boolean;
  IsFavorite: boolean;
  Playback: SavedPlayback | null;
  Queue: QueueState | null;
};
export type HistoryRow =
  (EpisodeRecord & { UserEpisode: { IsCompleted?: boolean } | null; Playback: SavedPlayback | null }) | null;
export type UploadRow = EpisodeRecord & { Queue: QueueState | null; Playback: SavedPlayback | null };

export type EpisodeDetail = {
  // result of the detail call
  episode: EpisodeRecord;
  states: EpisodeDetailStates;
  starred: boolean;
  completed?: boolean;
  isSeen?: boolean /* the listener has opened it */;
  isPreview?: boolean; // true takes star and add-to-list out of the player's menu
  playback: SavedPlayback | null;
  redirectSeq?: number;
}; // alone in result, with errorCode "redirect"; whole, > 0
export type EpisodeDetailStates = {
  state: string; // "ok" | "not-login" | "trans-available" | "out-of-limitation" | "unavailable" | "preview"
  extra: {
    transcriptToken?: string; // its presence turns the transcript read on
    contentVersion?: string; // key of the device's content cache; new text = new version
    transStatus?: string; // absent or "None": no run · "waiting" · "failed…" · "done" or "…_": finished · any other text: processing
    transProgress?: number /* % */;
    errorMsg?: string;
    previewContent?: SummaryData & { transcripts: TranscriptLine[] };
  };
}; // signed out

export type EpisodeContent = {
  // transcript or translation
  summary: string; // JSON text of SummaryData
  text: string; // JSON text of TranscriptLine[]
  version: string;
};
export type SummaryData = {
  // times are texts like "1:02:03" on the transcript's clock
  summary?: string;
  takeaways?: string[];
  mindmap?: string; // markdown outline, a moment as [01:02](#)
  chapters?: { title?: string; time?: string; summary?: string; has_ads?: boolean }[];
  chapter_parts?: { start: number; end: number /* chapter indexes, end exclusive */; time?: string; title?: string }[];
  highlights?: { content?: string; time?: string }[];
  keywords?: { key?: string; desc?: string }[];
  qas?: { question: string; answer: string; question_speaker?: string; answer_speaker?: string }[];
};
export type TranscriptLine = {
  // in time order
  content: string;
  start?: number /* ms */;
  end?: number /* ms */;
  time?: string;
  speaker?: string /* "Speaker 1" asks for names */;
  language?: string; /* LanguageValue */
};
export type SpeakerNames = { speakers?: Record<string /* label */, string[] /* the first is shown */> | null };
export type TranslationStatusMap = Partial<
  Record<
    LanguageValue,
    { status: string /* "done" | "failed" | other = in progress */; progress?: number /* % */; version?: string } | null
  >
>; // null or missing = can be requested
