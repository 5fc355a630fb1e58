import { accountReplies, type AccountPaths } from './paths/account';
import { askReplies, type AskPaths } from './paths/ask';
import { clipReplies, type ClipPaths } from './paths/clips';
import { connectionReplies, type ConnectionPaths } from './paths/connections';
import { discoveryReplies, type DiscoveryPaths } from './paths/discovery';
import { episodeReplies, type EpisodePaths } from './paths/episodes';
import { exportReplies, type ExportPaths } from './paths/exports';
import { importReplies, type ImportPaths } from './paths/imports';
import { libraryReplies, type LibraryPaths } from './paths/library';
import { listReplies, type ListPaths } from './paths/lists';
import { queueReplies, type QueuePaths } from './paths/queue';

import type { Replies } from './replies';

/** Every call of the service. The app's client and the local service are both checked against it. */
export interface Paths
  extends
    AccountPaths,
    AskPaths,
    ClipPaths,
    ConnectionPaths,
    DiscoveryPaths,
    EpisodePaths,
    ExportPaths,
    ImportPaths,
    LibraryPaths,
    ListPaths,
    QueuePaths {}

/** How the client reads the replies. */
export const allReplies: Replies<Paths> = {
  ...accountReplies,
  ...askReplies,
  ...clipReplies,
  ...connectionReplies,
  ...discoveryReplies,
  ...episodeReplies,
  ...exportReplies,
  ...importReplies,
  ...libraryReplies,
  ...listReplies,
  ...queueReplies,
};
