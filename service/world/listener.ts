import type { ConnectedApp, UserConnections } from '@/core/client/records/connections';
import type { OpmlImport } from '@/core/client/records/imports';
import type { AccountState } from './accountState';
import type { AskState } from './askState';
import type { ClipShelf } from './clipShelf';
import type { Follow } from './follow';
import type { ListeningState } from './listeningState';
import type { Outbox } from './outbox';
import type { StoredList } from './storedList';
import type { UpNext } from './upNext';

/** A stored import. Its counts are computed from its items. */
export type OpmlJob = Omit<OpmlImport, `${string}Count`>;

/** One account with everything that belongs to it. */
export interface Listener {
  id: string;
  email: string;
  account: AccountState;
  listening: ListeningState;
  /** By podcast `Id`, the newest last. */
  follows: Map<string, Follow>;
  queue: UpNext;
  clips: ClipShelf;
  lists: StoredList[];
  connections: UserConnections;
  /** Connected AI apps. */
  connectedApps: ConnectedApp[];
  outbox: Outbox;
  ask: AskState;
  opmlJob: OpmlJob | null;
}
