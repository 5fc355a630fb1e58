import type { Call, None, Send } from '../call';
import type { ReplyEnvelope } from '../records/common';
import { episodeQueue, type EpisodeQueue } from '../records/queue';
import type { Replies } from '../replies';
import { flag, number, optional, orElse, record, text, type Shaped } from '../shapes';

/** What happens to entries past the hundredth. */
export type OverflowStrategy = 'reject' | 'dropTail';
/** Only a reply that says so means that nothing was added. */
const queueOverflow = orElse(record({ overflow: flag, overflowCount: optional(number) }), () => ({}));
export type QueueOverflow = Shaped<typeof queueOverflow>;

/** Each `version` is that of the queue held, else the time in ms. */
type Versioned<Change> = Change & { version: number };
type Addition = {
  action: 'playNow' | 'playNext' | 'addToEnd';
  item: { seq: number; time: number };
  overflowStrategy: OverflowStrategy;
};
type Additions = { action: 'playNext'; items: number[]; overflowStrategy: OverflowStrategy };
type Move = { items: number[]; order: { location: number; seq: number } };
/** `time` and `duration` in s, `updatedAt` in ms. */
type PlayingPosition = { seq: number; time: number; duration: number | null; updatedAt: number };
export type SavedQueue =
  | { mode: 'create'; icon: string; items: number[]; name: string }
  | { mode: 'overwrite'; icon: string; items: number[]; listId: number };
const saveListResult = record({ listName: text, savedCount: number, skippedCount: number });
export type SaveListResult = Shaped<typeof saveListResult>;

/** The up-next queue and the position of what plays. */
export interface QueuePaths {
  '/api/user/playlist': {
    get: Call<None, EpisodeQueue>;
    put: Send<None, Versioned<{ items: number[] }>, unknown>;
    delete: Call<None, unknown>;
  };
  '/api/user/playlist/items': {
    post: Send<None, Versioned<Addition>, QueueOverflow>;
    put: Send<None, Versioned<Move>, unknown>;
    delete: Call<{ query: Versioned<{ seq: number }> }, unknown>;
  };
  '/api/user/playlist/collection': { post: Send<None, Versioned<Additions>, QueueOverflow> };
  '/api/user/playlist/advance': { post: Send<None, Versioned<{ playedSeqs: number[] }>, unknown> };
  '/api/user/playlist/playing': { put: Send<None, PlayingPosition, unknown> };
  '/api/user/playlist/save-list': { post: Send<None, SavedQueue, ReplyEnvelope<SaveListResult>> };
}

export const queueReplies: Replies<QueuePaths> = {
  '/api/user/playlist': { get: episodeQueue },
  '/api/user/playlist/items': { post: queueOverflow },
  '/api/user/playlist/collection': { post: queueOverflow },
  '/api/user/playlist/save-list': { post: { result: saveListResult } },
};
