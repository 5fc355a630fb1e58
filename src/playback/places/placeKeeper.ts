import { noteFailure } from '@/core/noteFailure';
import { clampPlaybackTime, type PlaybackItem } from '../playbackItem';
import { getItemDuration, getItemPosition } from '../player/itemPosition';
import type { Player, PlayerChange } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { hasLostFeed } from '../player/playerStore';
import type { PlayerState } from '../player/playerState';
import { findPlace, writePlace, type HeardPlace } from './placeBook';
import type { PlaceBookStore } from './placeBookStore';
import { findEpisodePlace } from './placeQuestion';

export type PlaceKeeper = ReturnType<typeof createPlaceKeeper>;

/** While an episode plays, its place in the book is at most so many seconds old. */
const WRITE_STEP_SECONDS = 5;
/** The same for the record of a download. */
const DOWNLOAD_STEP_SECONDS = 15;
/** Between two reports while an episode plays. */
const REPORT_INTERVAL_MS = 60_000;
/** A listener who pauses or looks for a place often goes on within this time. */
const REPORT_DELAY_MS = 2000;

/** Writes down where the listener is in the current episode, and decides when the service is told. */
export function createPlaceKeeper(
  player: Player,
  { appState, clock, downloads }: Pick<PlayerHost, 'appState' | 'clock' | 'downloads'>,
  /** `send` resolves once the reports have ended, well or not. */
  { onLeft, send, store }: { onLeft: () => void; send: () => Promise<void>; store: PlaceBookStore },
) {
  const listeners = new Set<(place: HeardPlace) => void>();
  let itemId: string | null = null;
  /** An item that was neither played nor moved only stands ready: nothing of it is written down. */
  let isTouched = false;
  /** What is written down of the current item, or where it began. */
  let written = 0;
  let writtenDownload = 0;
  /** When the listener chose the place, and when they pressed play. */
  let movedAt = 0;
  let wishedAt = 0;
  let reportedAt = 0;
  let cancelReport = () => {};

  type Position = { time: number; duration: number | null; isOver?: boolean };
  function note({ episodeId, episodeSeq: seq }: PlaybackItem, { duration, time, ...more }: Position): void {
    if (episodeId === null) return;
    const place = { ...more, episodeId, seq, duration, time: clampPlaybackTime(time, duration) };
    store.update((book) => writePlace(book, { ...place, heardAt: clock.now() }));
  }

  function write(state: PlayerState, time: number, isOver = false): void {
    const episode = getOwnEpisode(state);
    if (!episode) return;
    written = time;
    note(episode, { time, duration: getItemDuration(state), isOver });
  }

  /** An episode that waits beside a clip can be moved, too. */
  function followParked({ previous, reason, state: { parkedEpisode } }: PlayerChange): void {
    if (reason !== 'command' || !parkedEpisode || !previous.parkedEpisode) return;
    const { currentTime, duration } = parkedEpisode.status;
    if (currentTime === previous.parkedEpisode.status.currentTime) return;
    note(parkedEpisode.item, { time: currentTime, duration: duration || parkedEpisode.item.duration });
    cancelReport();
    cancelReport = clock.after(REPORT_DELAY_MS, () => void send());
  }

  async function writeDownload(state: PlayerState, position: number): Promise<void> {
    const episode = getOwnEpisode(state);
    if (!episode?.offline) return;
    writtenDownload = position;
    await downloads.saveProgress(episode.episodeId, position, getItemDuration(state) ?? 0);
  }

  async function report(state: PlayerState): Promise<void> {
    cancelReport();
    reportedAt = clock.now();
    const place = findPlace(store.book, state.current?.episodeId ?? null);
    if (place) for (const listener of listeners) listener(place);
    await send();
  }

  function begin(state: PlayerState): void {
    const { current } = state;
    cancelReport();
    itemId = current?.id ?? null;
    isTouched = false;
    written = current?.initialTime ?? 0;
    writtenDownload = 0;
    reportedAt = clock.now();
    movedAt = state.wantsToPlay ? clock.now() : 0;
    // Who starts an episode elsewhere than where it goes on has chosen that place.
    const place = findEpisodePlace(store.book, state.current?.episodeId ?? null);
    if (state.wantsToPlay && Math.abs(place - written) >= 1) write(state, written);
  }

  /** The player lets go of an episode: nobody can ask it for the place any more. */
  function leave(left: PlayerState): void {
    cancelReport();
    const position = getItemPosition(left);
    if (isTouched && position !== written) {
      write(left, position);
      writeDownload(left, position).catch((error) => noteFailure('place: keep with the download', error));
    }
    if (getOwnEpisode(left)) void report(left).then(onLeft);
  }

  function follow(change: PlayerChange): void {
    const { previous, state } = change;
    const isOther = state.current?.id !== itemId;
    if (hasPlace(previous) && (isOther || !hasPlace(state))) leave(previous);
    if (isOther) begin(state);
    if (state.wantsToPlay && !previous.wantsToPlay) wishedAt = clock.now();
    if (!hasPlace(state)) return;
    const isMoved = wasMoved(change);
    if (isMoved) movedAt = clock.now();
    isTouched ||= isMoved || state.engine.isPlaying;
    if (!isTouched) return;

    const position = getItemPosition(state);
    const isPlaying = state.engine.isPlaying;
    const hasPaused = previous.engine.isPlaying && !isPlaying;
    const step = Math.abs(position - written);
    if (isPlaying ? step >= WRITE_STEP_SECONDS : step > 0) write(state, position);
    if (hasPaused || (isPlaying && Math.abs(position - writtenDownload) >= DOWNLOAD_STEP_SECONDS)) {
      writeDownload(state, position).catch((error) => noteFailure('place: keep with the download', error));
    }
    if (isPlaying) {
      cancelReport();
      if (clock.now() - reportedAt >= REPORT_INTERVAL_MS) void report(state);
    } else if (hasPaused || step > 0) {
      cancelReport();
      cancelReport = clock.after(REPORT_DELAY_MS, () => void report(player.state));
    }
  }

  /** Writes down and sends where the current episode is. Resolves once the report has ended, well or not. */
  async function flushPlace(): Promise<void> {
    const { state } = player;
    if (!isTouched || !hasPlace(state)) return;
    const position = getItemPosition(state);
    if (position !== written) write(state, position); // an episode that rests may have been heard elsewhere since
    await Promise.all([writeDownload(state, position), report(state)]);
  }

  /** The current episode was heard to its end. */
  async function finish(duration: number): Promise<void> {
    const { state } = player;
    write(state, duration, true);
    await Promise.all([writeDownload(state, duration), report(state)]);
  }

  /**
   * Moves the current episode to where another device has gone on with it, as the service said when it was asked at
   * `readAt`. Not while it plays, nor when the listener has chosen a place since. Who has just come back to the app and
   * pressed play wants to go on there, too.
   */
  function takeNewerPlace(episodeId: string, time: number, readAt: number): void {
    const { state } = player;
    const episode = getOwnEpisode(state);
    const isWanted = state.wantsToPlay && wishedAt < readAt;
    if (episode?.episodeId !== episodeId || isWanted || movedAt >= readAt) return;
    if (Math.trunc(time) === Math.trunc(written)) return; // it has not moved there
    written = time;
    isTouched = false;
    player.change('restore', { pendingSeek: { id: episode.id, time } });
  }

  return {
    flushPlace,
    finish,
    takeNewerPlace,
    /** Where the listener is at this moment in the current episode; the book may be some seconds behind. */
    getLivePlace(episodeId: string | null): number | null {
      const { state } = player;
      const isCurrent = isTouched && hasPlace(state) && state.current?.episodeId === episodeId;
      return isCurrent && !state.engine.hasFinished ? getItemPosition(state) : null;
    },
    /** Hears of each place that the service is about to be told. */
    subscribe(listener: (place: HeardPlace) => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    start() {
      const stops = [
        player.subscribe(follow),
        player.subscribe(followParked),
        appState.subscribe(
          (state) =>
            state !== 'active' && void flushPlace().catch((error) => noteFailure('place: send on leaving', error)),
        ),
      ];
      return () => {
        cancelReport();
        stops.forEach((stop) => stop());
      };
    },
  };
}

/** The episode that the signed-in account has loaded: nobody else may hear how far it was heard. */
export function getOwnEpisode({ account, current, itemScope }: PlayerState) {
  const isOwn = account.userId !== null && itemScope === account.userId;
  if (!isOwn || current?.owner !== 'episode' || current.episodeId === null) return null;
  return current as PlaybackItem & { episodeId: string };
}

/** The engine knows where the item is, or is on its way there. */
function hasPlace(state: PlayerState): boolean {
  const { current, engine, feedUnavailableEpisodeIds, pendingSeek } = state;
  if (!getOwnEpisode(state) || hasLostFeed(current, feedUnavailableEpisodeIds)) return false;
  return engine.currentTime !== null || pendingSeek?.id === current?.id;
}

/** By the listener: in the app while the item loads, or anywhere while it rests. */
function wasMoved({ reason, previous, state }: PlayerChange): boolean {
  if (state.pendingSeek) return reason === 'command' && state.pendingSeek !== previous.pendingSeek;
  const hasRested = previous.pendingSeek === null && previous.engine.isLoaded && state.engine.isLoaded;
  return hasRested && Math.abs(getItemPosition(state) - getItemPosition(previous)) >= 1;
}
