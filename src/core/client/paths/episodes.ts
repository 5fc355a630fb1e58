/*
 * Describes everything that is asked about a single episode, from its detail and texts to the
 * listener's marks, its processing and its audio. Work that takes time is started by one call and
 * watched through another: processing through the progress rows, a translation through the map of
 * translation statuses. The texts in the original language and in translation share one content
 * shape. Marks such as star or read answer with Ack, so they bring back no new state.
 */
import type { Ack, Call, Download, None, Send } from '../call';
import { workStatus, type LanguageValue, type ReplyEnvelope } from '../records/common';
import {
  episodeContent,
  episodeDetail,
  speakerNames,
  translationStatusMap,
  type EpisodeContent,
  type EpisodeDetail,
  type SpeakerNames,
  type TranslationStatusMap,
} from '../records/episodes';
import { accepted, type Replies } from '../replies';
import { flag, ifAny, list, number, optional, orElse, record, text, textId, type Shaped } from '../shapes';

type Episode = { path: { episodeId: string } };
/**
 * Holds the episode id as well as the language, because both stand in the path. It serves both the
 * read of a translation and the request for one.
 */
type Translation = { path: { episodeId: string; lang: LanguageValue } };

/** `time` in whole seconds. */
export type Highlight = { episodeId: string; episodeSeq: number; text: string; time?: number };
/**
 * The service writes these three keys with capitals, unlike the other records here. The names must
 * stay as they are, since the shape looks them up literally.
 */
const episodeProgressRow = record({ EpisodeId: textId, Status: workStatus, Progress: number });
export type EpisodeProgressRow = Shaped<typeof episodeProgressRow>;
/** Refused with a limit, `result` tells until when (`RateLimit`). */
export type ProcessReply = ReplyEnvelope | null;
/** The address may stand at the top or in `result`, and so may `success`. */
const fixedLink = record({
  newLink: optional(text),
  result: optional(record({ success: optional(flag), newLink: optional(text) })),
});
/**
 * Every field is optional, so a reply without any address is still readable. A caller has to look
 * at both `newLink` and `result.newLink` and be ready to find neither.
 */
export type FixedLink = Shaped<typeof fixedLink>;
/**
 * A report for the log, not a request for work. Type and options are fixed literals; the message
 * takes flat values, so nested objects don't compile.
 */
export type UndetectedAds = {
  type: 'DAI_DETECT_FAILED';
  message: Record<string, string | number | null | undefined>;
  options: { store: true; ignoreDiscord: true };
};

/** One episode: its page, its texts, the listener's marks, its processing and its media. */
export interface EpisodePaths {
  '/api/no-auth/episodes/{episodeId}/detail': {
    /**
     * `newId` may be left out, but the query object itself is part of the call.
     */
    get: Call<Episode & { query: { newId?: boolean } }, ReplyEnvelope<EpisodeDetail>>;
  };
  '/api/no-auth/episodes/{episodeId}/speakers': { get: Call<Episode, SpeakerNames> };
  '/api/no-auth/episodes/{episodeId}/transcripts': {
    /**
     * The token must be passed even if there is none, as null. `unzip` can't be turned off by a
     * caller. Null content means that there is no transcript to show, which is not a failure.
     */
    get: Call<Episode & { query: { token: string | null; unzip: true } }, EpisodeContent | null>;
  };
  '/api/no-auth/episodes/{episodeId}/translations': { get: Call<Episode, TranslationStatusMap> };
  '/api/no-auth/episodes/{episodeId}/translations/{lang}': {
    /**
     * Needs no token, unlike the transcript. Null means that this language has no text yet to
     * read, so the status map is the place to ask about its state.
     */
    get: Call<Translation & { query: { unzip: true } }, EpisodeContent | null>;
  };
  '/api/episodes/{episodeId}/translations/{lang}': { post: Call<Translation, Ack> };

  '/api/user/episodes/{episodeId}/star': { put: Send<Episode, { isFavorite: boolean }, Ack> };
  '/api/user/episodes/{episodeId}/complete': { put: Send<Episode, { isCompleted: boolean }, Ack> };
  '/api/user/episodes/{episodeId}/read': { put: Send<Episode, { isRead: boolean }, Ack> };
  '/api/user/episodes/{episodeId}/hide': { put: Send<Episode, { isHidden: boolean }, Ack> };
  '/api/user/highlights': { post: Send<None, { highlight: Highlight }, Ack> };

  '/api/user/episodes/{episodeId}/process': { post: Call<Episode, ProcessReply> };
  '/api/user/episodes/{episodeId}/retry-process': { post: Call<Episode, ProcessReply> };
  '/api/episodes/progress': { post: Send<None, { episodeIds: string[] }, EpisodeProgressRow[]> };

  '/api/episodes/{episodeId}/fix-link': { put: Call<Episode, FixedLink> };
  '/api/audio/uploaded/url': { get: Call<{ query: { path: string } }, string> };
  '/api/audio/stream-url': { post: Send<None, { episodeId: string }, { audioUrl: string; expiresAt: number }> };
  '/api/audio/samples-v2': { get: Download<{ query: { id: string; v: 'v1' } }> };
  '/api/logs/v2': { post: Send<None, UndetectedAds, Ack> };
}

/**
 * Processing may answer with nothing at all, hence mayBeEmpty next to `accepted`, which matches
 * the null in ProcessReply. Progress falls back to an empty list, so a caller that polls must not
 * take a missing row for a finished episode. The marks, the log and the download of samples have
 * no entry.
 */
export const episodeReplies: Replies<EpisodePaths> = {
  '/api/no-auth/episodes/{episodeId}/detail': { get: { result: episodeDetail } },
  '/api/no-auth/episodes/{episodeId}/speakers': { get: speakerNames },
  '/api/no-auth/episodes/{episodeId}/transcripts': { get: ifAny(episodeContent) },
  '/api/no-auth/episodes/{episodeId}/translations': { get: translationStatusMap },
  '/api/no-auth/episodes/{episodeId}/translations/{lang}': { get: ifAny(episodeContent) },
  '/api/user/episodes/{episodeId}/process': { post: { ...accepted, mayBeEmpty: true } },
  '/api/user/episodes/{episodeId}/retry-process': { post: { ...accepted, mayBeEmpty: true } },
  '/api/episodes/progress': { post: orElse(list(episodeProgressRow), () => []) },
  '/api/episodes/{episodeId}/fix-link': { put: fixedLink },
  '/api/audio/uploaded/url': { get: text },
  '/api/audio/stream-url': { post: record({ audioUrl: text, expiresAt: number }) },
};
