/*
 * Covers the life of a clip: it is made at a point of an episode, its progress is asked for, and
 * it is read, retried, shared or deleted. The playback calls take a source and answer with a
 * context, then with items and metadata by clip id. Every call here has a reader in clipReplies,
 * as none of them answers with a mere Ack.
 */
import type { Call, None, Page, Send } from '../call';
import {
  clip,
  clipPlaybackContext,
  clipPlaybackItem,
  clipPlaybackMetadata,
  clipProgressRow,
  type Clip,
  type ClipPlaybackContext,
  type ClipPlaybackItem,
  type ClipPlaybackMetadata,
  type ClipProgressRow,
} from '../records/clips';
import type { RecordId, ReplyEnvelope } from '../records/common';
import { accepted, type Replies } from '../replies';
import { ifAny, list, nullable, numberId, orElse, record, text } from '../shapes';

/**
 * The listener's own clips have numeric ids. The no-auth read of a clip takes a string id instead,
 * so the two can't be swapped.
 */
type OneClip = { path: { id: number } };
/** The last four come from captures made outside the app, which are sent until the service has them. */
export type NewClip = {
  episodeId: string;
  point: number;
  /**
   * If a clip is sent more than once, the id must stay the same, or the service can't know the
   * request again.
   */
  requestId?: string;
  expectedUserId?: string;
  waitForEpisode?: boolean;
  playingDuration?: number;
};
export type ClipPlaybackRequest = {
  sourceType: 'episode' | 'list' | 'clip' | 'recent';
  sourceId: RecordId;
  selectedClipId?: number;
  audioOnly?: boolean;
};

/** Clips and playing them one after the other. */
export interface ClipPaths {
  '/api/user/clips': {
    get: Call<{ query: Page & { episodeTitle: string | null } }, Clip[]>;
    /**
     * The reply holds just the new id, so the clip itself needs a further read.
     */
    post: Send<None, NewClip, ReplyEnvelope<{ clipId: number }>>;
  };
  '/api/user/clips/by-episode': { get: Call<{ query: { episodeId: string } }, Clip[]> };
  '/api/user/clips/{id}': {
    /**
     * Null says that the service has no such clip. As the `read` of sendDeletion, a null in `data`
     * makes isGone true, so a refused deletion counts as done.
     */
    get: Call<OneClip, Clip | null>;
    delete: Call<OneClip, ReplyEnvelope>;
  };
  '/api/user/clips/{id}/retry': { post: Call<OneClip, ReplyEnvelope> };
  '/api/user/clips/progress': { post: Send<None, { clipIds: number[] }, ClipProgressRow[]> };
  '/api/user/clips/{id}/share': { put: Send<OneClip, { shared: boolean }, string | null> };
  '/api/no-auth/clips/{id}': { get: Call<{ path: { id: string } }, Clip | null> };

  '/api/user/clip-playback/context': { post: Send<None, ClipPlaybackRequest, ReplyEnvelope<ClipPlaybackContext>> };
  '/api/user/clip-playback/{id}': { get: Call<OneClip, ReplyEnvelope<ClipPlaybackItem>> };
  '/api/user/clip-playback/metadata': { post: Send<None, { clipIds: number[] }, ClipPlaybackMetadata[]> };
}

/**
 * Progress and metadata fall back to an empty list, so a missing row doesn't prove that a clip is
 * gone.
 */
export const clipReplies: Replies<ClipPaths> = {
  '/api/user/clips': { get: list(clip), post: { result: record({ clipId: numberId }) } },
  '/api/user/clips/by-episode': { get: list(clip) },
  '/api/user/clips/{id}': { get: ifAny(clip), delete: accepted },
  '/api/user/clips/{id}/retry': { post: accepted },
  '/api/user/clips/progress': { post: orElse(list(clipProgressRow), () => []) },
  '/api/user/clips/{id}/share': { put: nullable(text) },
  '/api/no-auth/clips/{id}': { get: ifAny(clip) },
  '/api/user/clip-playback/context': { post: { result: clipPlaybackContext } },
  '/api/user/clip-playback/{id}': { get: { result: clipPlaybackItem } },
  '/api/user/clip-playback/metadata': { post: orElse(list(clipPlaybackMetadata), () => []) },
};
