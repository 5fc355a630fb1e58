/*
 * Describes three ways to get episodes and clips out of the app: sending them to a connected
 * service at once, downloading them as a file, and creating a task that the service works through.
 * Tasks are made with a request id, listed with a cursor, summed up, and retried or cancelled by
 * their number. Export records tell what was sent for an episode. Downloads have no reader in
 * exportReplies, and neither have the task calls that answer with Ack.
 */
import type { Ack, Call, Download, None, Send } from '../call';
import type { LanguageValue, ReplyEnvelope } from '../records/common';
import {
  clipBatchSendResult,
  exportRecord,
  exportTask,
  type ClipBatchSendResult,
  type ExportTask,
} from '../records/exports';
import { accepted, type Replies } from '../replies';
import {
  flag,
  list,
  number,
  optional,
  orElse,
  readOrStandIn,
  record,
  something,
  text,
  textId,
  type Shape,
  type Shaped,
} from '../shapes';
import type { Highlight } from './episodes';

type OneClip = { path: { id: number } };
type OneTask = { path: { taskId: number } };
/**
 * `onlyUnsent` is required, so a caller has to decide for every batch whether clips that were sent
 * before are left out.
 */
type ClipBatch = { episodeId: string; options: { onlyUnsent: boolean } };

/**
 * Here a missing translation is written as null. The file downloads below leave the field out
 * instead.
 */
type Mixed = { mixWithOriginLanguage: boolean; translation: LanguageValue | null };
type ReadwiseDocument = Mixed & {
  location: 'new' | 'later' | 'archive';
  mindmap: boolean;
  mixOutlines: boolean;
  shownotes: boolean;
};
/**
 * This one is for the direct queue call. A task for Obsidian takes the same fields without those
 * of Mixed.
 */
type ObsidianDocument = Mixed & { exportType: 'document' | 'mindmap'; mixOutlines: boolean };

/**
 * Becomes a query, so `translation` is left out when the original language is wanted; null doesn't
 * compile here.
 */
type EpisodeFile = { episodeId: string; translation?: LanguageValue };
type TextFile = { query: EpisodeFile & { mixOutlines: boolean; mixWithOriginLanguage: boolean } };
type Subtitles = { query: EpisodeFile & { mixWithOriginLanguage: boolean; translationFirst: boolean } };

/**
 * `target` decides which fields are allowed. The reader and Obsidian variants drop the fields of
 * Mixed, so a task for them can't ask for a translation, while one for Notion may. The mode stands
 * in NewExportTask, so the compiler can't check it against the target, and the caller must keep to
 * the rule below.
 */
export type ExportTaskOptions =
  // The last two only with mode "now".
  | (Partial<Mixed> & { target: 'notion'; transcripts: boolean; mindmap: boolean; mixOutlines: boolean })
  | ({ target: 'reader' } & Omit<ReadwiseDocument, keyof Mixed>)
  | ({ target: 'obsidian' } & Omit<ObsidianDocument, keyof Mixed>);
export type NewExportTask = {
  episodeId: string;
  mode: 'now' | 'process' | 'when-ready';
  options: ExportTaskOptions;
  /**
   * Must be chosen before the first attempt and kept for a repeat. With repeatIfLost, an id made
   * inside `send` would differ the second time, and the service couldn't know the request again.
   */
  requestId: string;
};
const createdExportTask = record({
  task: exportTask,
  process: optional(record({ status: text })),
  reused: optional(flag),
});
/**
 * `process` and `reused` may be missing, so a caller must treat an absent `reused` like false.
 */
export type CreatedExportTask = Shaped<typeof createdExportTask>;
/**
 * Has a cursor and no page number. PagedRequest removes pageSize and cursor, which leaves the
 * required `filter` and the optional `kind`; CursorOption then demands a first cursor and a way to
 * get the next one from the last row.
 */
export type ExportTaskPage = {
  filter: 'attention' | 'active' | 'completed';
  pageSize: number;
  kind?: ExportTask['kind'];
  cursor?: number;
};
/** `unread` without an episode, `tasks` with one. */
const exportTaskSummary = record({ unread: optional(number), tasks: optional(list(exportTask)) });
/**
 * One type for two questions: both fields are optional, and a caller has to check the one that
 * belongs to its query.
 */
export type ExportTaskSummary = Shaped<typeof exportTaskSummary>;

const exportRecords = record({ episode: optional(list(exportRecord)), clips: optional(list(exportRecord)) });
/**
 * Either list may be absent, which reads as nothing recorded and not as an error.
 */
export type ExportRecords = Shaped<typeof exportRecords>;

/** Sending episodes and clips elsewhere, their files, and the tasks that do it later. */
export interface ExportPaths {
  '/api/user/export-records/episode': {
    get: Call<{ query: { episodeId: string } }, ExportRecords>;
  };
  '/api/user/clips/{id}/send/readwise': { post: Call<OneClip, ReplyEnvelope<string>> };
  '/api/user/clips/{id}/send/notion': { post: Call<OneClip, ReplyEnvelope<string>> };
  '/api/user/clips/{id}/send/obsidian': { post: Call<OneClip, ReplyEnvelope> };
  '/api/user/clips/by-episode/send/readwise': { post: Send<None, ClipBatch, ReplyEnvelope<ClipBatchSendResult>> };
  '/api/user/clips/by-episode/send/notion': { post: Send<None, ClipBatch, ReplyEnvelope<ClipBatchSendResult>> };
  '/api/user/clips/by-episode/send/obsidian': { post: Send<None, ClipBatch, ReplyEnvelope<ClipBatchSendResult>> };
  '/api/user/send/readwise': {
    /**
     * The config is the full ReadwiseDocument with the fields of Mixed, so `translation` has to be
     * given, if only as null.
     */
    post: Send<None, { episodeId: string; config: ReadwiseDocument }, ReplyEnvelope<string>>;
  };
  '/api/user/send/obsidian/queue': { post: Send<None, { episodeId: string; config: ObsidianDocument }, ReplyEnvelope> };
  '/api/user/send/readwise/highlight': { post: Send<None, { highlight: Highlight }, ReplyEnvelope<string>> };

  '/api/user/send/markdown': { get: Download<TextFile> };
  '/api/user/send/pdf': { get: Download<TextFile> };
  '/api/user/send/srt': { get: Download<Subtitles> };
  '/api/user/send/obsidian': { get: Download<TextFile> };
  '/api/user/send/obsidian/mindmap': { get: Download<{ query: EpisodeFile }> };
  '/api/user/send/logseq': { get: Download<TextFile> };
  '/api/user/send/logseq/mindmap': { get: Download<{ query: EpisodeFile }> };
  '/api/episodes/{episodeId}/mindmap': {
    get: Download<{
      path: { episodeId: string };
      /**
       * The episode id already stands in the path, so it is taken out of the query.
       */
      query: Omit<EpisodeFile, 'episodeId'> & { mixWithOriginLanguage: boolean };
    }>;
  };
  '/api/user/clips/by-episode/export/markdown': { get: Download<{ query: { episodeId: string } }> };

  '/api/user/episode-export-tasks': {
    post: Send<None, { input: NewExportTask }, ReplyEnvelope<CreatedExportTask>>;
    /**
     * Reads one page, newest position given by the cursor and not by a number. The reader falls
     * back to an empty list.
     */
    get: Call<{ query: ExportTaskPage }, ExportTask[]>;
  };
  '/api/user/episode-export-tasks/summary': { get: Call<{ query: { episodeId?: string } }, ExportTaskSummary> };
  '/api/user/episode-export-tasks/{taskId}': { get: Call<OneTask, ExportTask> };
  '/api/user/episode-export-tasks/{taskId}/retry': { post: Call<OneTask, Ack> };
  '/api/user/episode-export-tasks/{taskId}/cancel': { post: Call<OneTask, Ack> };
  '/api/user/episode-export-tasks/read': { post: Send<None, { ids: number[] }, Ack> };
}

/** The address of what was made; any other result also means that it was sent. */
const sentAddress: Shape<string> = (value) => readOrStandIn(text, something(value));
/**
 * One object serves the three batch calls, so a change here changes the reading of Readwise,
 * Notion and Obsidian alike.
 */
const clipBatch = { post: { result: clipBatchSendResult } };

/**
 * How strictly a result is read depends on the call. A single clip sent to Readwise or Notion goes
 * through sentAddress, because a result that is no address must not make a finished send look
 * failed. A whole episode or a highlight needs real text, through textId. A single task has no
 * fallback, unlike the list of tasks, so null isn't a valid answer there.
 */
export const exportReplies: Replies<ExportPaths> = {
  '/api/user/export-records/episode': { get: exportRecords },
  '/api/user/clips/{id}/send/readwise': { post: { result: sentAddress } },
  '/api/user/clips/{id}/send/notion': { post: { result: sentAddress } },
  '/api/user/clips/{id}/send/obsidian': { post: { result: something } },
  '/api/user/clips/by-episode/send/readwise': clipBatch,
  '/api/user/clips/by-episode/send/notion': clipBatch,
  '/api/user/clips/by-episode/send/obsidian': clipBatch,
  '/api/user/send/readwise': { post: { result: textId } },
  '/api/user/send/obsidian/queue': { post: accepted },
  '/api/user/send/readwise/highlight': { post: { result: textId } },
  '/api/user/episode-export-tasks': { post: { result: createdExportTask }, get: orElse(list(exportTask), () => []) },
  '/api/user/episode-export-tasks/summary': { get: exportTaskSummary },
  '/api/user/episode-export-tasks/{taskId}': { get: exportTask },
};
