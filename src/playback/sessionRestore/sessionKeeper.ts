import { hasElapsed } from '@/core/clock';
import { setLocalPreference } from '@/core/preferences/localPreferences';
import { saveClipReviewSession } from '../clipReview/clipReviewStore';
import { getReviewAtItsPlace, isClipOfReview, isReviewPlaying } from '../clipReview/reviewPlace';
import { clampPlaybackTime } from '../playbackItem';
import { getItemDuration, getItemPosition } from '../player/itemPosition';
import type { Player, PlayerChange } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { PlayerState } from '../player/playerState';
import { clearPlaybackSession, savePlaybackSession, type PlaybackSession } from './playbackSession';

export type SessionKeeper = {
  /** Stores where the current item is. */
  savePlaybackState: (position?: number) => Promise<void>;
  /** Forgets what an account played last. */
  clearPlaybackSession: (userId: string) => Promise<void>;
  start: () => () => void;
};

const SAVE_INTERVAL_MS = 5000;
const SAVE_STEP_SECONDS = 5;

/** Stores what plays and where. The next start of the app restores it. */
export function createSessionKeeper(player: Player, { appState, clock, database }: PlayerHost): SessionKeeper {
  let lastSave = { itemId: '', playing: false, position: 0, rate: 1, timestamp: 0 };

  const save = (session: Omit<PlaybackSession, 'updatedAt'>) =>
    savePlaybackSession(database, { ...session, updatedAt: clock.now() });

  async function savePlaybackState(position?: number): Promise<void> {
    const { state } = player;
    const { current: item, rate } = state;
    const userId = getOwnItemAccount(state);
    if (!item || userId === null) return;
    if (item.owner === 'clip') {
      const review = getReviewAtItsPlace(state, clock.now(), position);
      if (review && isReviewPlaying(state)) await saveClipReviewSession(database, userId, review);
      return;
    }
    const duration = getItemDuration(state) ?? 0;
    const place = clampPlaybackTime(position ?? getItemPosition(state), duration);
    await save({ userId, item, position: place, duration, rate });
  }

  /** A new item is stored at once, at its start. */
  async function keepSwitch(state: PlayerState): Promise<void> {
    const { account, current: item, rate, wantsToPlay } = state;
    if (!item) return;
    const position = item.initialTime;
    lastSave = { itemId: item.id, playing: wantsToPlay, position, rate, timestamp: clock.now() };
    const { userId } = account;
    if (userId === null) return;
    // A shared clip is not restored, so it doesn't change what is.
    const isRestorable = item.owner === 'episode' || isClipOfReview(state);
    await Promise.all([
      isRestorable && setLocalPreference(database, userId, 'playback-owner', item.owner),
      item.owner === 'episode' && save({ userId, item, position, duration: item.duration ?? 0, rate }),
    ]);
  }

  /** An episode that waits behind a clip is what the account played last. */
  async function keepParked({ account: { userId }, parkedEpisode }: PlayerState): Promise<void> {
    if (!parkedEpisode || userId === null) return;
    const { item, rate, status } = parkedEpisode;
    await save({ userId, item, position: status.currentTime, duration: status.duration, rate });
  }

  async function keepPace(state: PlayerState): Promise<void> {
    const { current, pendingSeek, rate, status } = state;
    if (!current || getOwnItemAccount(state) === null || pendingSeek?.id === current.id) return;
    if (!status.isLoaded && status.error === null) return; // the place isn't known then
    const timestamp = clock.now();
    const { currentTime: position, playing } = status;
    const isDue =
      lastSave.itemId !== current.id ||
      lastSave.playing !== playing ||
      lastSave.rate !== rate ||
      Math.abs(position - lastSave.position) >= SAVE_STEP_SECONDS ||
      hasElapsed(SAVE_INTERVAL_MS, lastSave.timestamp, timestamp);
    if (!isDue) return;
    lastSave = { itemId: current.id, playing, position, rate, timestamp };
    await savePlaybackState();
  }

  /** All writes start at once. A write that waited for another could come after the session was deleted. */
  async function keep({ reason, state, previous }: PlayerChange): Promise<void> {
    await Promise.all([
      state.parkedEpisode !== previous.parkedEpisode && reason !== 'restore' && keepParked(state),
      reason === 'switch' ? keepSwitch(state) : hasMoved(state, previous) && keepPace(state),
    ]);
  }

  return {
    savePlaybackState,
    clearPlaybackSession: (userId) => clearPlaybackSession(database, userId),
    start() {
      const ignoreFailure = () => {}; // the next save repeats the write
      const stopListening = player.subscribe((change) => void keep(change).catch(ignoreFailure));
      const stopWatchingApp = appState.subscribe((state) => {
        if (state !== 'active') savePlaybackState().catch(ignoreFailure);
      });
      return () => {
        stopListening();
        stopWatchingApp();
      };
    },
  };
}

/** Null unless the current item was loaded by the account that is signed in. */
const getOwnItemAccount = ({ account: { userId }, itemScope }: PlayerState): string | null =>
  itemScope === userId ? userId : null;

const hasMoved = (state: PlayerState, previous: PlayerState): boolean =>
  state.current !== previous.current ||
  state.rate !== previous.rate ||
  state.account !== previous.account ||
  state.status.playing !== previous.status.playing ||
  state.status.currentTime !== previous.status.currentTime;
