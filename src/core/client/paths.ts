import type { AccountPaths } from './paths/account';
import type { AskPaths } from './paths/ask';
import type { ClipPaths } from './paths/clips';
import type { ConnectionPaths } from './paths/connections';
import type { DiscoveryPaths } from './paths/discovery';
import type { EpisodePaths } from './paths/episodes';
import type { ExportPaths } from './paths/exports';
import type { ImportPaths } from './paths/imports';
import type { LibraryPaths } from './paths/library';
import type { ListPaths } from './paths/lists';
import type { QueuePaths } from './paths/queue';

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
