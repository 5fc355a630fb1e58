import type { Episode } from '../catalogue/catalogue';
import type { StoredClip } from './clipShelf';
import type { Listener } from './listener';

/** What others may wait for. Whoever tells it doesn't know who listens: `openWorld.ts` does. */
export interface WorldEvents {
  /** An episode's text has come, or never will by this run. */
  runEnded: [episode: Episode, succeeded: boolean];
  clipFinished: [listener: Listener, clip: StoredClip];
}
