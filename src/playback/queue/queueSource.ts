import { deleteLocalPreference, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { noteFailure } from '@/core/noteFailure';
import { parseStoredEpisodeQueue } from '../episodeQueue';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueSourceState } from '../player/playerState';
import { createDeviceQueue } from './deviceQueue';
import type { QueueKeeper } from './QueueKeeper';
import { getEffectiveQueue, isQueueReady, isQueueSynced } from './queueView';
import { createServiceQueue } from './serviceQueue';

export type QueueSource = ReturnType<typeof createQueueSource>;

/** Knows, for each account, whether the service or this device keeps the queue. */
export function createQueueSource(player: Player, host: PlayerHost, places: Places) {
  const { clock, database, getAccount } = host;
  const deviceQueue = createDeviceQueue(player, host);
  const serviceQueue = createServiceQueue(player, host, places);
  const getEmptyQueue = () => ({ list: [], version: clock.now() });
  let reading = Promise.resolve();

  async function read(userId: string): Promise<QueueSourceState> {
    try {
      const [isSynced, stored] = await Promise.all([
        getLocalPreference(database, userId, 'episode-queue-sync'),
        getLocalPreference(database, userId, 'episode-queue-v1'),
      ]);
      const localQueue = parseStoredEpisodeQueue(stored) ?? getEmptyQueue();
      return { enabled: isSynced !== false, error: false, localQueue, scope: userId };
    } catch (error) {
      noteFailure('queue: read', error);
      return { enabled: true, error: true, localQueue: getEmptyQueue(), scope: userId };
    }
  }

  async function switchSync(userId: string, enabled: boolean): Promise<void> {
    const localQueue = enabled ? getEmptyQueue() : (getEffectiveQueue(player.state) ?? getEmptyQueue());
    const writes = [
      setLocalPreference(database, userId, 'episode-queue-sync', enabled),
      enabled
        ? deleteLocalPreference(database, userId, 'episode-queue-v1')
        : setLocalPreference(database, userId, 'episode-queue-v1', localQueue),
    ];
    await getAccount().wait(Promise.all(writes));
    player.change('queue', { queueSource: { enabled, error: false, localQueue, scope: userId } });
    if (enabled) await serviceQueue.refresh();
  }

  return {
    /** The queue in use: edits go there. */
    getKeeper: (): QueueKeeper => (isQueueSynced(player.state) ? serviceQueue : deviceQueue),
    /** Resolves when the account's settings of the queue have been read, or can't be. Until then no queue is in use. */
    whenRead: () => reading,

    /** Switching sync off copies the service's queue to this device. Switching it on drops the queue of this device. */
    async setQueueSyncEnabled(enabled: boolean): Promise<void> {
      const { state } = player;
      const { userId } = state.account;
      if (userId !== null && isQueueReady(state) && enabled !== isQueueSynced(state)) await switchSync(userId, enabled);
    },

    start() {
      let isStopped = false;
      const load = async () => {
        const { initialized, userId } = player.state.account;
        if (!initialized || userId === null) return;
        const account = getAccount();
        const queueSource = await read(userId);
        if (!isStopped && !account.isOver()) player.change('queue', { queueSource });
      };
      reading = load();
      const stopListening = player.subscribe(({ state, previous }) => {
        if (state.account !== previous.account) reading = load();
      });
      const stopFollowing = serviceQueue.follow(() => isQueueReady(player.state) && player.state.queueSource.enabled);
      return () => {
        isStopped = true;
        stopListening();
        stopFollowing();
      };
    },
  };
}
