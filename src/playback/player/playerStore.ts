import { shallow } from 'zustand/shallow';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import { composePlaybackStatus } from '../playbackStatus';
import type { ChangeReason, PlayerChange, PlayerListener } from './Player';
import { INITIAL_PLAYER_STATE, type PlayerState } from './playerState';

type StateWithoutStatus = Omit<PlayerState, 'status'>;

/** Holds the state, works out the status, and tells every change in order. */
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
      // A listener that changes something itself must not be heard before those who still wait for the first news.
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

/** The podcast's host took this episode's audio away. */
export function hasLostFeed(item: PlaybackItem | null, lost: PlayerState['feedUnavailableEpisodeIds']): boolean {
  return isOnlineEpisode(item) && item.episodeId !== null && lost.has(item.episodeId);
}

/** Keeps the status object while it says the same. */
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
