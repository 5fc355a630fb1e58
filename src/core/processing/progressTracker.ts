import { shallow } from 'zustand/shallow';
import { createStore, type StoreApi } from 'zustand/vanilla';
import type { WorkStatus } from '@/core/client/records/common';

const IDS_PER_REQUEST = 100;

export type ProgressRow<Id, State> = {
  id: Id;
  state: State;
  /** Whether this state is final. */
  isFinished: boolean;
};

export type ProgressSource<Id, State> = {
  /** Asks the service for at most 100 ids. */
  fetchRows: (ids: Id[], signal: AbortSignal) => Promise<ProgressRow<Id, State>[]>;
  isForeground: () => boolean;
  /** Called once after each poll in which an item has finished. */
  onFinished: () => Promise<unknown>;
  getStatus: (state: State) => WorkStatus;
};

export type ProgressTracker<Id, State> = {
  /** The latest state of each item by id, from a poll or from a list. */
  states: StoreApi<ReadonlyMap<Id, State>>;
  /** Polls one item until the returned function is called. */
  register: (id: Id, state: State) => () => void;
  poll: () => Promise<void>;
  /** Ignores the result of a running poll. */
  cancel: () => void;
  getStatus: (state: State) => WorkStatus;
};

/**
 * Polls the progress of the items on the screen, for one signed-in user. Another user gets another tracker, so that a
 * late reply can't reach the wrong one.
 */
export function createProgressTracker<Id, State>(source: ProgressSource<Id, State>): ProgressTracker<Id, State> {
  const states = createStore<ReadonlyMap<Id, State>>(() => new Map());
  const held: TrackedKeys<Id> = new Map();
  /** The held items that are finished, and so are not polled any more. */
  const finished = new Set<Id>();
  let running: AbortController | null = null;

  const isFinal = (state: State) => ['done', 'failed'].includes(source.getStatus(state));

  const publish = (entries: (readonly [Id, State])[]) => {
    const known = states.getState();
    const changed = entries.filter(([id, state]) => !known.has(id) || !shallow(known.get(id), state));
    if (changed.length) states.setState(new Map([...known, ...changed]), true);
  };

  /** The item is not polled any more, so only a final state stays correct. */
  const forget = (id: Id) => {
    finished.delete(id);
    const known = states.getState();
    if (!known.has(id) || isFinal(known.get(id)!)) return;
    const others = new Map(known);
    others.delete(id);
    states.setState(others, true);
  };

  return {
    states,
    getStatus: source.getStatus,
    register(id, state) {
      const release = retainTrackedKeys(held, [id]);
      finished.delete(id);
      publish([[id, state]]);
      return () => {
        release();
        if (!held.has(id)) forget(id);
      };
    },
    async poll() {
      const ids = [...held.keys()].filter((id) => !finished.has(id));
      if (running || !ids.length || !source.isForeground()) return;
      const { signal } = (running = new AbortController());
      try {
        const replies = await Promise.all(inChunks(ids).map((chunk) => source.fetchRows(chunk, signal)));
        if (signal.aborted) return;
        // The screen may have released an item during the poll.
        const rows = replies.flat().filter(({ id, state }) => held.has(id) || isFinal(state));
        const done = rows.filter((row) => row.isFinished);
        for (const { id } of done) if (held.has(id)) finished.add(id);
        publish(rows.map(({ id, state }) => [id, state]));
        if (done.length) await source.onFinished();
      } finally {
        running = null;
      }
    },
    cancel: () => running?.abort(),
  };
}

function inChunks<Item>(items: Item[]): Item[][] {
  const chunks = [];
  for (let start = 0; start < items.length; start += IDS_PER_REQUEST)
    chunks.push(items.slice(start, start + IDS_PER_REQUEST));
  return chunks;
}

type Registration<Id, State> = {
  update: (items: ReadonlyMap<Id, State>) => void;
  release: () => void;
};

/**
 * The items that one screen polls. Only new or changed items are registered again; the others keep their polled
 * progress.
 */
export function createRegistration<Id, State>(tracker: ProgressTracker<Id, State>): Registration<Id, State> {
  const followed = new Map<Id, { state: State; release: () => void }>();
  return {
    update(items) {
      for (const [id, { state, release }] of followed) {
        if (items.has(id) && shallow(items.get(id), state)) continue;
        followed.delete(id);
        release();
      }
      for (const [id, state] of items)
        if (!followed.has(id)) followed.set(id, { state, release: tracker.register(id, state) });
    },
    release() {
      for (const { release } of followed.values()) release();
      followed.clear();
    },
  };
}

/** Counts how often each key is held, in the order in which keys were added. */
type TrackedKeys<Key> = Map<Key, number>;

/**
 * Holds each key once more; a key that is given twice, twice. The returned function releases them, and does so only
 * once.
 */
export function retainTrackedKeys<Key>(counts: TrackedKeys<Key>, keys: readonly Key[]): () => void {
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1);
  return () => {
    for (const key of keys) {
      const left = (counts.get(key) ?? 0) - 1;
      if (left > 0) counts.set(key, left);
      else counts.delete(key);
    }
  };
}
