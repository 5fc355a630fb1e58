import { shallow } from 'zustand/shallow';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import { composePlaybackStatus } from '../playbackStatus';
import type { ChangeReason, PlayerChange, PlayerListener } from './Player';
import { INITIAL_PLAYER_STATE, type PlayerState } from './playerState';

type StateWithoutStatus = Omit<PlayerState, 'status'>;

/** Holds the state, computes the status, and calls the listeners for every change in order. */
export function createPlayerStore(clipCaptureSessionId: string) {
  let state: PlayerState = withStatus({ ...INITIAL_PLAYER_STATE, clipCaptureSessionId });
  const listeners = new Set<PlayerListener>();
  const untold: PlayerChange[] = [];
  let isTelling = false;

  return {
    getState: () => state,
    subscribe(listener: PlayerListener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    change(reason: ChangeReason, patch: Partial<StateWithoutStatus>) {
      const previous = state;
      state = withStatus({ ...previous, ...patch }, previous.status);
      if (shallow(previous, state)) {
        state = previous;
        return;
      }
      untold.push({ reason, state, previous });
      // If a listener changes the state, the others first hear of the earlier change.
      if (isTelling) return;
      isTelling = true;
      try {
        for (let change = untold.shift(); change; change = untold.shift()) {
          for (const listener of [...listeners]) listener(change);
        }
      } finally {
        isTelling = false;
      }
    },
  };
}

/** The podcast's host has deleted this episode's audio. */
export function hasLostFeed(item: PlaybackItem | null, lost: PlayerState['feedUnavailableEpisodeIds']): boolean {
  return isOnlineEpisode(item) && item.episodeId !== null && lost.has(item.episodeId);
}

/** Keeps the status object if nothing in it has changed. */
function withStatus(state: StateWithoutStatus, before?: PlayerState['status']): PlayerState {
  const { awaitingPlaybackStart, current, engine, feedUnavailableEpisodeIds, preparing } = state;
  const status = composePlaybackStatus({
    awaitingPlaybackStart:
      current?.mediaType === 'audio' &&
      awaitingPlaybackStart?.itemId === current.id &&
      awaitingPlaybackStart.epoch === state.loadEpoch,
    current,
    engine,
    feedUnavailable: hasLostFeed(current, feedUnavailableEpisodeIds),
    pendingSeek: state.pendingSeek,
    preparing: preparing !== null && preparing.owner === current?.owner,
  });
  return { ...state, status: before && shallow(before, status) ? before : status };
}
