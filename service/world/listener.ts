import type { ConnectedApp, UserConnections } from '@/core/client/records/connections';
import type { AccountState } from '../accounts/accountState';
import type { AskState } from '../ask/askState';
import type { ClipShelf } from '../clips/clipShelf';
import type { Outbox } from '../exports/outbox';
import type { OpmlJob } from '../imports/opmlJob';
import type { ListeningState } from '../library/listeningState';
import type { StoredList } from '../lists/storedList';
import type { Follow } from '../podcasts/follow';
import type { UpNext } from '../queue/upNext';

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
  /** Apps that may read this account. */
  connectedApps: ConnectedApp[];
  outbox: Outbox;
  ask: AskState;
  opmlJob: OpmlJob | null;
}
