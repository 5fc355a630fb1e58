import {
  flag,
  list,
  map,
  nullable,
  nullish,
  number,
  numberId,
  optional,
  orElse,
  record,
  text,
  textId,
  type Shape,
  type Shaped,
} from '../shapes';
import { queueState, savedPlayback, type LanguageValue } from './common';

const episodeFields = {
  Id: textId, // path value of every call but the detail
  Seq: numberId, // public number: detail, routes, queue, share links
  Title: nullable(text),
  Description: nullable(text), // HTML
  PublishTime: text, // ISO date-time, or "5 Mar 2024" (a UTC date); may be ""
  UpdateTime: nullish(text), // same forms; shown by the latest page
  Duration: nullable(text), // "3600", "2:03" or "1:02:03"
  Link: nullable(text), // media address; "users/…" = uploaded audio; null = nothing to play
  LinkType: nullable(text), // "youtube" exactly so, else a file type: "mp3", "m4a"
  EpImg: nullable(text), // own artwork; "" or null: Img stands in
  Img: text, // podcast artwork
  PodName: text,
  PodSeq: nullable(number), // link to the podcast only when > 0
  Transcribed: optional(flag), // only false = not processed, where a clip is made of it; elsewhere also missing
  Indexed: number, // -1 = private
  IsVBR: nullish(flag), // variable bit rate
  SampleDuration: nullish(number), // s, expected length of the media
  Size: nullish(number), // bytes
  Source: optional(text), // "Upload" = the listener's own upload
  Url: optional(text), // web page of the episode
  Language: optional(text), // mostly a LanguageValue
};
export const episodeRecord = record(episodeFields);
export type EpisodeRecord = Shaped<typeof episodeRecord>;

// Rows of the signed-in listener's lists

export const feedEpisodeRow = record({
  ...episodeFields,
  Playback: nullable(savedPlayback),
  /** The first counts. */
  user_episodes: nullable(
    list(
      record({
        IsHidden: optional(flag),
        IsCompleted: optional(flag),
        IsSeen: optional(flag),
        IsFavorite: optional(flag),
      }),
    ),
  ),
});
export type FeedEpisodeRow = Shaped<typeof feedEpisodeRow>;

export const libraryRow = record({
  Episode: nullable(episodeRecord),
  IsCompleted: flag,
  IsSeen: flag,
  IsFavorite: flag,
  Playback: nullable(savedPlayback),
  Queue: nullable(queueState),
});
export type LibraryRow = Shaped<typeof libraryRow>;

/** Null: the episode is gone. */
export const historyRow = nullable(
  record({
    ...episodeFields,
    UserEpisode: nullable(record({ IsCompleted: optional(flag) })),
    Playback: nullable(savedPlayback),
  }),
);
export type HistoryRow = Shaped<typeof historyRow>;

export const uploadRow = record({
  ...episodeFields,
  Queue: nullable(queueState),
  Playback: nullable(savedPlayback),
});
export type UploadRow = Shaped<typeof uploadRow>;

// An episode's page and texts

/** Read field by field where it is used. */
const previewContent: Shape<SummaryData & { transcripts: TranscriptLine[] }> = (value) => value as never;

const episodeDetailStates = record({
  state: optional(text), // "ok" | "not-login" | "trans-available" | "out-of-limitation" | "unavailable" | "preview"
  extra: orElse(
    record({
      transcriptToken: optional(text), // its presence turns the transcript read on
      contentVersion: optional(text), // key of the device's content cache; new text = new version
      transStatus: optional(text), // absent or "None": no run · "waiting" · "failed…" · "done" or "…_": finished · any other text: processing
      transProgress: optional(number) /* % */,
      errorMsg: optional(text),
      previewContent: optional(previewContent), // signed out
    }),
    () => ({}),
  ),
});
export type EpisodeDetailStates = Shaped<typeof episodeDetailStates>;

export const episodeDetail = record({
  episode: episodeRecord,
  states: orElse(episodeDetailStates, () => ({})),
  starred: flag,
  completed: optional(flag),
  isSeen: optional(flag) /* the listener has opened it */,
  isPreview: optional(flag), // true takes star and add-to-list out of the player's menu
  playback: nullable(savedPlayback),
});
export type EpisodeDetail = Shaped<typeof episodeDetail>;

/** A transcript or a translation. */
export const episodeContent = record({
  summary: text, // JSON text of SummaryData
  text, // JSON text of TranscriptLine[]
  version: text,
});
export type EpisodeContent = Shaped<typeof episodeContent>;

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

export const speakerNames = record({
  speakers: nullish(map(list(text))) /* label → names, the first is shown */,
});
export type SpeakerNames = Shaped<typeof speakerNames>;

/** A language that is null or missing can be requested. */
export const translationStatusMap = map(
  nullable(
    record({
      status: text /* "done" | "failed" | other = in progress */,
      progress: optional(number) /* % */,
      version: optional(text),
    }),
  ),
) as Shape<Partial<Record<LanguageValue, { status: string; progress?: number; version?: string } | null>>>;
export type TranslationStatusMap = Shaped<typeof translationStatusMap>;
