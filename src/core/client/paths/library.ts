/*
 * Describes the calls that read and change the listener's episodes and podcasts, as request and
 * reply types and then as runtime shapes for the replies. The inbox pages by a cursor taken from
 * its last row, while the other paged reads use `Page` or `NamedPage`. Several of the `get`
 * templates are also cache keys in `queryKeys.ts`, so a renamed path must be changed there too.
 */
import type { Ack, Call, NamedPage, None, Page, Send } from '../call';
import type { ReplyEnvelope } from '../records/common';
import {
  episodeRecord,
  feedEpisodeRow,
  historyRow,
  libraryRow,
  type EpisodeRecord,
  type FeedEpisodeRow,
  type HistoryRow,
  type LibraryRow,
} from '../records/episodes';
import {
  podcastDetail,
  podcastEpisodeItem,
  podcastRow,
  type PodcastDetail,
  type PodcastEpisodeItem,
  type FollowedPodcast,
} from '../records/podcasts';
import { accepted, type Replies } from '../replies';
import { list } from '../shapes';

/**
 * Podcast ids are text here, unlike the numeric ids of the listener's own lists.
 */
type Podcast = { path: { podId: string } };
/** `cursor`: publish time of the last row as ISO UTC with ms, "|", its Seq. */
type InboxPage = { cursor: string | null; pageSize: number };
/**
 * `type` and `hidden` are both required, so a caller states whether it wants hidden rows even for
 * 'All'.
 */
type LibraryPage = NamedPage & { type: 'Starred' | 'Read' | 'Processed' | 'Imported' | 'All'; hidden: boolean };
type PodcastEpisodePage = NamedPage & { type: 'All' | 'Ready'; sort: 'Newest' | 'Oldest' };
/**
 * The sort words differ from those of `PodcastEpisodePage`: 'Newest' is not valid here, nor
 * 'Update' there.
 */
type PodcastPage = NamedPage & { type: 'All' | 'Starred' | 'Private'; sort: 'Update' | 'Follow' };

/** The listener's episodes and podcasts. */
export interface LibraryPaths {
  '/api/user/episodes/inbox': { get: Call<{ query: InboxPage }, FeedEpisodeRow[]> };
  '/api/user/episodes/inbox/dismiss': { post: Send<None, { cutoffAt: string }, ReplyEnvelope> };
  '/api/user/episodes/followed': {
    /**
     * The filter sits inside `options`. `legacyQuerySerializer` writes such an object as JSON, so
     * `{ filter: 'Ready' }` becomes `options=%7B%22filter%22%3A%22Ready%22%7D`, not
     * `filter=Ready`.
     */
    get: Call<{ query: Page & { options: { filter: 'All' | 'Ready' } } }, FeedEpisodeRow[]>;
  };
  '/api/user/episodes/inf': { get: Call<{ query: LibraryPage }, LibraryRow[]> };
  '/api/user/play-history': { get: Call<{ query: Page }, HistoryRow[]> };
  '/api/user/episodes/foryou': { get: Call<None, EpisodeRecord[]> };

  '/api/no-auth/podcasts/{podId}/detail': { get: Call<Podcast, ReplyEnvelope<PodcastDetail>> };
  '/api/no-auth/podcasts/{podId}/episodes/inf': {
    get: Call<Podcast & { query: PodcastEpisodePage }, PodcastEpisodeItem[]>;
  };
  '/api/user/podcasts/inf': { get: Call<{ query: PodcastPage }, FollowedPodcast[]> };
  '/api/user/podcasts/{podId}/follow': {
    post: Call<Podcast, Ack>;
    /**
     * Unfollowing is the same path with another method, and neither call has a body.
     */
    delete: Call<Podcast, Ack>;
  };
  '/api/user/podcasts/{podId}/star': { put: Send<Podcast, { isFavorite: boolean }, Ack> };
  '/api/user/podcasts/{podId}/notification': { put: Send<Podcast, { isAutoHandle: boolean }, Ack> };
  '/api/podcasts/{podId}/episodes/sync': { post: Call<Podcast, Ack> };
  '/api/podcasts/{podId}/episodes/sync-history': { post: Call<Podcast, Ack> };
}

/**
 * Only replies that carry something to read have a shape; the `Ack` writes, such as follow and
 * star, have no entry. `dismiss` answers with an envelope without a payload, hence `accepted`.
 */
export const libraryReplies: Replies<LibraryPaths> = {
  '/api/user/episodes/inbox': { get: list(feedEpisodeRow) },
  '/api/user/episodes/inbox/dismiss': { post: accepted },
  '/api/user/episodes/followed': { get: list(feedEpisodeRow) },
  '/api/user/episodes/inf': { get: list(libraryRow) },
  '/api/user/play-history': { get: list(historyRow) },
  '/api/user/episodes/foryou': { get: list(episodeRecord) },
  '/api/no-auth/podcasts/{podId}/detail': { get: { result: podcastDetail } },
  '/api/no-auth/podcasts/{podId}/episodes/inf': { get: list(podcastEpisodeItem) },
  '/api/user/podcasts/inf': { get: list(podcastRow) },
};
