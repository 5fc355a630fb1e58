/*
 * Describes the podcast import and audio upload calls twice: as types, which pair a path template
 * and HTTP method with its request and reply, and as runtime shapes for the replies. An OPML
 * import is one record moved along by calls on its id. The steps that change it answer with an
 * `OpmlImport`, so a caller can replace the copy it holds instead of reading again. Calls typed
 * `Ack` have no entry among the shapes.
 */
import type { Ack, Call, NamedPage, None, Send } from '../call';
import type { RecordId, ReplyEnvelope } from '../records/common';
import { uploadRow, type UploadRow } from '../records/episodes';
import {
  importResult,
  opmlImport,
  opmlImportSummary,
  type ImportResult,
  type OpmlEntry,
  type OpmlImport,
  type OpmlImportSummary,
  type OpmlItemUpdate,
  type UploadEpisode,
} from '../records/imports';
import { accepted, type Replies } from '../replies';
import { ifAny, list, record, textId } from '../shapes';

type Job = { path: { id: RecordId } };
/**
 * Retrying a single entry needs both ids, since its path names the import and the item within it.
 */
type JobItem = { path: { id: RecordId; itemId: RecordId } };

/** Podcasts brought in by link or from another app, and the listener's own audio. */
export interface ImportPaths {
  '/api/podcasts/import': {
    /**
     * `extraInfo.private` is required, so a caller must state false as well as true.
     */
    post: Send<None, { url: string; extraInfo: { private: boolean } }, ReplyEnvelope<ImportResult>>;
  };
  '/api/podcasts/import/opml/active': { get: Call<None, OpmlImport | null> };
  '/api/podcasts/import/opml/active/summary': { get: Call<None, OpmlImportSummary | null> };
  '/api/podcasts/import/opml': { post: Send<None, { entries: OpmlEntry[] }, OpmlImport> };
  '/api/podcasts/import/opml/{id}/items': { put: Send<Job, { updates: OpmlItemUpdate[] }, OpmlImport> };
  '/api/podcasts/import/opml/{id}/confirm': { post: Call<Job, OpmlImport> };
  '/api/podcasts/import/opml/{id}/finish': { post: Call<Job, OpmlImport> };
  '/api/podcasts/import/opml/{id}/retry': { post: Call<Job, OpmlImport> };
  '/api/podcasts/import/opml/{id}/cancel': { post: Call<Job, OpmlImport> };
  '/api/podcasts/import/opml/{id}/items/{itemId}/retry': { post: Call<JobItem, OpmlImport> };
  '/api/podcasts/import/opml/{id}/read': { post: Call<Job, Ack> };

  '/api/user/upload-audios': {
    get: Call<{ query: NamedPage }, UploadRow[]>;
    post: Send<None, { episode: UploadEpisode }, Ack>;
    /**
     * The episode to delete is named in the query, not in a body.
     */
    delete: Call<{ query: { episodeId: string } }, ReplyEnvelope>;
  };
  '/api/user/upload-audios/audio': {
    /**
     * Gives an address to upload to and a storage path. The audio itself does not pass through
     * this call.
     */
    get: Call<{ query: { contentType: string; fileName: string } }, { uploadUrl: string; storagePath: string }>;
    delete: Call<{ query: { path: string } }, Ack>;
  };
}

/**
 * `{ result: … }` stands where the reply type is an envelope with a payload, `accepted` where the
 * envelope has none, and `ifAny` where the type allows null. A changed reply type needs the same
 * change here.
 */
export const importReplies: Replies<ImportPaths> = {
  '/api/podcasts/import': { post: { result: importResult } },
  '/api/podcasts/import/opml/active': { get: ifAny(opmlImport) },
  '/api/podcasts/import/opml/active/summary': { get: ifAny(opmlImportSummary) },
  '/api/podcasts/import/opml': { post: opmlImport },
  '/api/podcasts/import/opml/{id}/items': { put: opmlImport },
  '/api/podcasts/import/opml/{id}/confirm': { post: opmlImport },
  '/api/podcasts/import/opml/{id}/finish': { post: opmlImport },
  '/api/podcasts/import/opml/{id}/retry': { post: opmlImport },
  '/api/podcasts/import/opml/{id}/cancel': { post: opmlImport },
  '/api/podcasts/import/opml/{id}/items/{itemId}/retry': { post: opmlImport },
  '/api/user/upload-audios': { get: list(uploadRow), delete: accepted },
  '/api/user/upload-audios/audio': { get: record({ uploadUrl: textId, storagePath: textId }) },
};
