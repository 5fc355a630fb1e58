import { clampPlaybackTime, type PlaybackItem } from './playbackItem';
import { getItemDuration, getItemPosition } from './player/itemPosition';
import type { Player } from './player/Player';
import type { PlayerHost } from './player/PlayerHost';
import type { PlayerState } from './player/playerState';
import { createProgressSync, type ProgressSnapshot } from './progressThrottle';
import { withRefusalMessage } from './refusal';

export type ProgressReports = {
  /** Sends where the listener is, if that isn't known yet. */
  flushProgress: (time?: number) => Promise<void>;
  /** Hears the place of an online episode whenever the service is told, whether it can be reached or not. */
  subscribe: (listener: ProgressListener) => () => void;
  start: () => () => void;
};

type ProgressListener = (place: { seq: number; time: number; duration: number | null }) => void;

/** A download's position is written on the device, which may be closed at any moment. */
const OFFLINE_STEP_SECONDS = 15;

/** Tells the service, or the downloads, how far an episode was heard. */
export function createProgressReports(player: Player, host: PlayerHost): ProgressReports {
  const sync = createProgressSync({ clock: host.clock, send: (snapshot) => report(snapshot, player.state.itemScope) });
  const listeners = new Set<ProgressListener>();
  /** Of the current download: what was written last, and whether it played. */
  let offline = { position: 0, wasPlaying: false };

  /** `scope` is the account that loaded the item: nobody else hears of it. */
  async function report({ duration, item, time }: Omit<ProgressSnapshot, 'key'>, scope: string | null): Promise<void> {
    if (item.owner !== 'episode' || scope !== player.state.account.userId) return;
    if (item.offline) {
      if (item.episodeId !== null) await host.downloads.saveProgress(item.episodeId, time, duration ?? 0);
      return;
    }
    if (item.episodeSeq === null || scope === null) return;
    const place = { duration, seq: item.episodeSeq, time: clampPlaybackTime(time, duration) };
    for (const listener of listeners) listener(place);
    const body = { ...place, updatedAt: host.clock.now() };
    await withRefusalMessage(
      'Could not sync playback progress',
      host.apiClient.PUT('/api/user/playlist/playing', { body }),
    );
  }

  async function flushProgress(time?: number): Promise<void> {
    const { state } = player;
    if (state.current?.owner !== 'episode') return;
    const snapshot = getSnapshot(state, state.current, time);
    if (!state.current.offline) return sync.flush(snapshot);
    offline.position = snapshot.time;
    await report(snapshot, state.itemScope);
  }

  /** A phone on which an episode only stood ready says nothing: another may have played it on meanwhile. */
  function leave(left: PlayerState): void {
    const snapshot = left.current && getSnapshot(left, left.current);
    const isNews = snapshot && (snapshot.item.offline || sync.isNews(snapshot));
    sync.cancel();
    if (isNews) report(snapshot, left.itemScope).catch(() => {});
  }

  function follow(state: PlayerState): void {
    const { current, status } = state;
    // An engine that is only on its way to the item, or has let go of it, doesn't know where the listener is.
    if (current?.owner !== 'episode' || !(status.isLoaded || status.error !== null)) return;
    if (!current.offline) {
      sync.update(getSnapshot(state, current), status.playing);
      return;
    }
    const hasMovedOn = status.playing && Math.abs(status.currentTime - offline.position) >= OFFLINE_STEP_SECONDS;
    const hasPaused = offline.wasPlaying && !status.playing && !status.didJustFinish;
    offline.wasPlaying = status.playing;
    if (hasMovedOn || hasPaused) flushProgress().catch(() => {});
  }

  return {
    flushProgress,
    subscribe(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    start() {
      const stopListening = player.subscribe(({ reason, state, previous }) => {
        if (reason === 'switch') {
          if (previous.current?.id !== state.current?.id) leave(previous);
          offline = { position: 0, wasPlaying: false };
        }
        follow(state);
      });
      const stopWatchingApp = host.appState.subscribe((appState) => {
        if (appState !== 'active') flushProgress().catch(() => {});
      });
      return () => {
        stopListening();
        stopWatchingApp();
        sync.cancel();
      };
    },
  };
}

const getSnapshot = (state: PlayerState, item: PlaybackItem, time = getItemPosition(state)): ProgressSnapshot => ({
  key: item.id,
  time,
  item,
  duration: getItemDuration(state),
});
