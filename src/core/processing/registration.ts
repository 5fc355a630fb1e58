import { shallow } from 'zustand/shallow';
import type { ProgressTracker } from './progressTracker';

export type Registration<Id, State> = {
  update: (items: ReadonlyMap<Id, State>) => void;
  release: () => void;
};

/**
 * What one screen follows. Only what is new or changed in its list is registered again: an item that stays the same
 * keeps the progress that was polled since.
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
