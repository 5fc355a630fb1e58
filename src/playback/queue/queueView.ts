import type { EpisodeQueue } from '@/core/client/records/queue';
import type { PlaybackItem } from '../playbackItem';
import type { PlayerState } from '../player/playerState';

// What the queue looks like from outside, worked out from the player's state.

/** The queue in force: the service's, or the one of this device. None while signed out or not read yet. */
export function getEffectiveQueue(_state: PlayerState): EpisodeQueue | null {
  return null;
}

/** What next and previous walk. */
export function getPlayListView(state: PlayerState): { items: PlaybackItem[]; index: number } {
  return state.playList;
}

export function getQueueFlags(_state: PlayerState) {
  return {
    queueBusy: false,
    queueError: false,
    queueLoading: false,
    queueSyncEnabled: true,
    queueSyncLoading: false,
  };
}
