/** The up-next queue: Seqs, head first. */
export interface UpNext {
  seqs: number[];
  /** Increases only when the members or their order change. The player reacts to each new version. */
  version: number;
}

export const QUEUE_CAPACITY = 100;
type QueueAction = 'playNow' | 'playNext' | 'addToEnd';
export type Added = { seqs: number[] } | { overflow: number };

const insert = (seqs: number[], added: number[], action: QueueAction) => {
  const place = { playNow: 0, playNext: Math.min(1, seqs.length), addToEnd: seqs.length }[action];
  return [...seqs.slice(0, place), ...added, ...seqs.slice(place)];
};

/** The head never moves. Any other queued episode moves to its new place. */
export function addOne(seqs: number[], seq: number, action: QueueAction, dropTail: boolean): Added {
  if (seqs[0] === seq) return { seqs };
  const rest = seqs.filter((queued) => queued !== seq);
  const overflow = Math.max(0, rest.length + 1 - QUEUE_CAPACITY);
  if (overflow > 0 && !dropTail) return { overflow };
  return { seqs: insert(rest.slice(0, rest.length - overflow), [seq], action) };
}

/** Queued episodes keep their places. The new ones are inserted together. */
export function addMany(seqs: number[], added: number[], action: QueueAction, dropTail: boolean): Added {
  const fresh = [...new Set(added)].filter((seq) => !seqs.includes(seq));
  const overflow = Math.max(0, seqs.length + fresh.length - QUEUE_CAPACITY);
  if (overflow > 0 && !dropTail) return { overflow };
  const kept = seqs.slice(0, Math.max(0, seqs.length - overflow));
  return { seqs: insert(kept, fresh, action).slice(0, QUEUE_CAPACITY) };
}

/** Removes played entries from the head. Played entries further down stay. */
export function advance(seqs: number[], played: number[]): number[] {
  const next = seqs.findIndex((seq) => !played.includes(seq));
  return next === -1 ? [] : seqs.slice(next);
}
