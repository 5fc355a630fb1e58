/*
 * Describes the calls on lists of episodes, podcasts and clips: request and reply types first,
 * then the runtime shapes of the replies. The listener's own lists and shared lists have separate
 * paths and separate id types, though both reply with the same list and entry records. Result
 * types used only by these calls are derived from their shapes, so a field is added in one place
 * and the type follows.
 */
import type { Ack, Call, NamedPage, None, Page, Send } from '../call';
import { clip, type Clip } from '../records/clips';
import type { ReplyEnvelope } from '../records/common';
import {
  listEpisodeEntry,
  listPodcastEntry,
  userList,
  type ClipSortMode,
  type ListEpisodeEntry,
  type ListPodcastEntry,
  type UserList,
} from '../records/lists';
import { episodeQueueItem } from '../records/queue';
import { accepted, type Replies } from '../replies';
import { ifAny, list, nullable, number, numberId, optional, record, text, type Shaped } from '../shapes';

/**
 * The number identifies one of the listener's own lists. It does not fit the shared paths, which
 * take `SharedList`.
 */
type OneList = { path: { id: number } };
type ListPage = OneList & { query: NamedPage };
/**
 * Under `/api/no-auth` the id is text, so the compiler stops a caller from passing the numeric id
 * of an own list.
 */
type SharedList = { path: { id: string } };
type SharedPage = SharedList & { query: Page };
/**
 * All three texts are required, so an edit sends the unchanged ones along with the changed one.
 */
type ListText = { desc: string; icon: string; name: string };

/**
 * Saved and already present entries are counted apart, so a caller can tell "nothing new"
 * (`savedCount` 0, `existingCount` 3) from an empty request.
 */
const batchResult = record({ savedCount: number, existingCount: number, listName: text });
export type BatchResult = Shaped<typeof batchResult>;
/** `itemCount` counts the playable ones. */
const listPlaylist = record({ itemCount: number, totalCount: number, items: list(episodeQueueItem) });
export type ListPlaylist = Shaped<typeof listPlaylist>;
/**
 * Only the started and remaining counts are required. The skipped counts, the reason for stopping
 * and the limit's expiry may be absent from a valid reply, so readers must allow for that.
 */
const listProcessingResult = record({
  startedCount: number,
  remainingCount: number,
  skippedProcessedCount: optional(number),
  skippedQueuedCount: optional(number),
  skippedPrivateCount: optional(number),
  skippedMissingCount: optional(number),
  stoppedReason: optional(text),
  limitExpireAt: optional(number),
});
export type ListProcessingResult = Shaped<typeof listProcessingResult>;

/** The listener's lists, and lists that others share. */
export interface ListPaths {
  '/api/user/lists/inf': { get: Call<{ query: NamedPage & { type: 'All' | UserList['Type'] } }, UserList[]> };
  '/api/user/lists/all': { get: Call<None, UserList[]> };
  '/api/user/lists': { post: Send<None, ListText & { type: UserList['Type'] }, number> };
  '/api/user/lists/{id}': {
    /**
     * The reply may be null instead of a list, which callers must handle apart from a failed call.
     */
    get: Call<OneList, UserList | null>;
    put: Send<OneList, ListText, Ack>;
    delete: Call<OneList, Ack>;
  };
  '/api/user/lists/{id}/share': { put: Send<OneList, { shared: boolean }, string | null> };

  '/api/user/lists/{id}/episodes': {
    /**
     * Adding takes one text id and answers with an envelope, while the batch path takes numbers in
     * `items`. The two kinds of episode id are not interchangeable.
     */
    post: Send<OneList, { episodeId: string }, ReplyEnvelope>;
    /**
     * Removal takes several ids at once and sends them in the body, although the method is DELETE.
     */
    delete: Send<OneList, { episodeIds: string[] }, Ack>;
  };
  '/api/user/lists/{id}/podcasts': {
    post: Send<OneList, { podcastId: string }, ReplyEnvelope>;
    delete: Send<OneList, { podcastIds: string[] }, Ack>;
  };
  '/api/user/lists/{id}/clips': {
    post: Send<OneList, { clipId: number }, ReplyEnvelope>;
    /**
     * Clip ids are numbers, unlike the text ids for episodes and podcasts above.
     */
    delete: Send<OneList, { clipIds: number[] }, Ack>;
  };
  '/api/user/lists/{id}/episodes/batch': { post: Send<OneList, { items: number[] }, ReplyEnvelope<BatchResult>> };

  '/api/user/lists/{id}/episodes/inf': { get: Call<ListPage, ListEpisodeEntry[]> };
  '/api/user/lists/{id}/podcasts/inf': { get: Call<ListPage, ListPodcastEntry[]> };
  '/api/user/lists/{id}/clips/inf': { get: Call<ListPage, Clip[]> };
  '/api/user/lists/{id}/episodes/playlist': { get: Call<OneList, ReplyEnvelope<ListPlaylist>> };
  '/api/user/lists/{id}/episodes/process': { post: Call<OneList, ReplyEnvelope<ListProcessingResult>> };
  '/api/user/lists/{id}/clips/sort': { put: Send<OneList, { sortMode: ClipSortMode }, Ack> };

  '/api/no-auth/lists/{id}': { get: Call<SharedList, UserList | null> };
  '/api/no-auth/lists/{id}/episodes': { get: Call<SharedPage, ListEpisodeEntry[]> };
  '/api/no-auth/lists/{id}/podcasts': { get: Call<SharedPage, ListPodcastEntry[]> };
}

/**
 * Each shape must agree with the reply type of the same path and method. Creating a list answers
 * with a bare number, read by `numberId`; sharing answers with text or null, so null there is a
 * valid reply and not a failure. The edits and removals typed `Ack` have no entry.
 */
export const listReplies: Replies<ListPaths> = {
  '/api/user/lists/inf': { get: list(userList) },
  '/api/user/lists/all': { get: list(userList) },
  '/api/user/lists': { post: numberId },
  '/api/user/lists/{id}': { get: ifAny(userList) },
  '/api/user/lists/{id}/share': { put: nullable(text) },
  '/api/user/lists/{id}/episodes': { post: accepted },
  '/api/user/lists/{id}/podcasts': { post: accepted },
  '/api/user/lists/{id}/clips': { post: accepted },
  '/api/user/lists/{id}/episodes/batch': { post: { result: batchResult } },
  '/api/user/lists/{id}/episodes/inf': { get: list(listEpisodeEntry) },
  '/api/user/lists/{id}/podcasts/inf': { get: list(listPodcastEntry) },
  '/api/user/lists/{id}/clips/inf': { get: list(clip) },
  '/api/user/lists/{id}/episodes/playlist': { get: { result: listPlaylist } },
  '/api/user/lists/{id}/episodes/process': { post: { result: listProcessingResult } },
  '/api/no-auth/lists/{id}': { get: ifAny(userList) },
  '/api/no-auth/lists/{id}/episodes': { get: list(listEpisodeEntry) },
  '/api/no-auth/lists/{id}/podcasts': { get: list(listPodcastEntry) },
};
