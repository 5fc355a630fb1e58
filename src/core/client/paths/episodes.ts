import type { LanguageValue, RateLimit, ReplyEnvelope, WorkStatus } from '../records/common';
import type { EpisodeContent, EpisodeDetail, SpeakerNames, TranslationStatusMap } from '../records/episodes';
import type { Ack, Call, Download, None, Send } from '../call';

type Episode = { path: { episodeId: string } };
type Translation = { path: { episodeId: string; lang: LanguageValue } };

/** `time` in whole seconds. */
export type Highlight = { episodeId: string; episodeSeq: number; text: string; time?: number };
export type EpisodeProgressRow = { EpisodeId: string; Status: WorkStatus; Progress: number };
/** Accepted when `success` is true or the reply is empty; refused with a limit, `result` tells until when. */
export type ProcessReply = ReplyEnvelope<RateLimit> | null;
/** Both fields may stand at the top or in `result`. */
export type FixedLink = {
  success?: boolean;
  newLink?: string;
  result?: { success?: boolean; newLink?: string } | null;
};
export type UndetectedAds = {
  type: 'DAI_DETECT_FAILED';
  message: Record<string, string | number | null | undefined>;
  options: { store: true; ignoreDiscord: true };
};

/** One episode: its page, its texts, the listener's marks, its processing and its media. */
export interface EpisodePaths {
  '/api/no-auth/episodes/{episodeId}/detail': {
    get: Call<Episode & { query: { newId?: boolean } }, ReplyEnvelope<EpisodeDetail>>;
  };
  '/api/no-auth/episodes/{episodeId}/speakers': { get: Call<Episode, SpeakerNames> };
  '/api/no-auth/episodes/{episodeId}/transcripts': {
    get: Call<Episode & { query: { token: string | null; unzip: true } }, EpisodeContent | null>;
  };
  '/api/no-auth/episodes/{episodeId}/translations': { get: Call<Episode, TranslationStatusMap> };
  '/api/no-auth/episodes/{episodeId}/translations/{lang}': {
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
