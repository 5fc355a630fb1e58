import type { Clip } from '../records/clips';
import type { ReplyEnvelope } from '../records/common';
import type { ClipSortMode, ListEpisodeEntry, ListPodcastEntry, UserList } from '../records/lists';
import type { EpisodeQueueItem } from '../records/queue';
import type { Ack, Call, NamedPage, None, Page, Send } from '../call';

type OneList = { path: { id: number } };
type ListPage = OneList & { query: NamedPage };
type SharedList = { path: { id: string } };
type SharedPage = SharedList & { query: Page };
type ListText = { desc: string; icon: string; name: string };

export type BatchResult = { savedCount: number; existingCount: number; listName: string };
/** `itemCount` counts the playable ones. */
export type ListPlaylist = { itemCount: number; totalCount: number; items: EpisodeQueueItem[] };
export type ListProcessingResult = {
  startedCount: number;
  remainingCount: number;
  skippedProcessedCount?: number;
  skippedQueuedCount?: number;
  skippedPrivateCount?: number;
  skippedMissingCount?: number;
  stoppedReason?: string;
  limitExpireAt?: number;
};

/** The listener's lists, and lists that others share. */
export interface ListPaths {
  '/api/user/lists/inf': { get: Call<{ query: NamedPage & { type: 'All' | UserList['Type'] } }, UserList[]> };
  '/api/user/lists/all': { get: Call<None, UserList[]> };
  '/api/user/lists': { post: Send<None, ListText & { type: UserList['Type'] }, number> };
  '/api/user/lists/{id}': {
    get: Call<OneList, UserList | null>;
    put: Send<OneList, ListText, Ack>;
    delete: Call<OneList, ReplyEnvelope>;
  };
  '/api/user/lists/{id}/share': { put: Send<OneList, { shared: boolean }, string | null> };

  '/api/user/lists/{id}/episodes': {
    post: Send<OneList, { episodeId: string }, ReplyEnvelope>;
    delete: Send<OneList, { episodeIds: string[] }, Ack>;
  };
  '/api/user/lists/{id}/podcasts': {
    post: Send<OneList, { podcastId: string }, ReplyEnvelope>;
    delete: Send<OneList, { podcastIds: string[] }, Ack>;
  };
  '/api/user/lists/{id}/clips': {
    post: Send<OneList, { clipId: number }, ReplyEnvelope>;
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
