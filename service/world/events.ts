import type { Episode } from '../catalogue/catalogue';
import type { StoredClip } from './clipShelf';
import type { Listener } from './listener';

/** Events between the areas of the service. `openWorld.ts` connects each event with its listeners. */
export interface WorldEvents {
  /** A processing run has ended, with or without a text. */
  runEnded: [episode: Episode, succeeded: boolean];
  clipFinished: [listener: Listener, clip: StoredClip];
}
