import { hasElapsed } from '@/core/clock';
import { getItemPosition } from '../player/itemPosition';
import type { Player, PlayerChange } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { PlayerState } from '../player/playerState';
import { getOwnEpisode, hasPlace } from './ownEpisode';
import { findPlace, type HeardPlace } from './placeBook';
import type { PlaceBookStore } from './placeBookStore';
import { findEpisodePlace } from './placeQuestion';
import type { PlaceWriter } from './placeWriter';

/** While an episode plays, its place is written every 5 s. */
const WRITE_STEP_SECONDS = 5;
/** While a download plays, its own record is written every 15 s. */
const DOWNLOAD_STEP_SECONDS = 15;
/** While an episode plays, the service is told once a minute. */
const REPORT_INTERVAL_MS = 60_000;
/** After a pause or a seek, the service is told only when the place has stayed the same for 2 s. */
const REPORT_DELAY_MS = 2000;

type Parts = {
  /** Tells what came first, also after the phone's clock was set back. It measures no time. */
  getOrder: () => number;
  onLeft: () => void;
  send: () => Promise<void>;
  store: PlaceBookStore;
  writer: PlaceWriter;
};

/** Follows the current episode: writes its place down, and decides when the service is told. */
export function createPlaceKeeper(
  player: Player,
  host: Pick<PlayerHost, 'appState' | 'clock' | 'downloads'>,
  /** `send` resolves when the reports have ended, whether they arrived or not. */
  { getOrder, onLeft, send, store, writer }: Parts,
) {
  const { appState, clock } = host;
  const listeners = new Set<(place: HeardPlace) => void>();
  let itemId: string | null = null;
  /** The item was played or moved since it was loaded. Until then its place is not written. */
  let isTouched = false;
  /** The place that was written last. Before the first write: where the item began. */
  let written = 0;
  let writtenDownload = 0;
  /** When the listener last chose a place, and when they last pressed play. */
  let movedAt = 0;
  let playPressedAt = 0;
  let reportedAt = 0;
  let cancelReport = () => {};

  function write(state: PlayerState, position: number, { isOver = false } = {}): void {
    written = position;
    writer.writeCurrent(state, position, { isOver });
  }

  async function writeDownload(state: PlayerState, position: number): Promise<void> {
    writtenDownload = position;
    await writer.writeDownload(state, position);
  }

  async function report(state: PlayerState): Promise<void> {
    cancelReport();
    reportedAt = clock.now();
    const place = findPlace(store.book, state.current?.episodeId ?? null);
    if (place) for (const listener of listeners) listener(place);
    await send();
  }

  function reportSoon(task: () => Promise<void>): void {
    cancelReport();
    cancelReport = clock.after(REPORT_DELAY_MS, () => void task());
  }

  function begin(state: PlayerState): void {
    const { current, wantsToPlay } = state;
    cancelReport();
    itemId = current?.id ?? null;
    isTouched = false;
    written = current?.initialTime ?? 0;
    writtenDownload = 0;
    reportedAt = clock.now();
    movedAt = wantsToPlay ? getOrder() : 0;
    // If an episode is started at another place than the known one, the listener has chosen that place.
    const known = findEpisodePlace(store.book, current?.episodeId ?? null);
    if (wantsToPlay && Math.abs(known - written) >= 1) write(state, written);
  }

  /** `left` is the last state in which the player knew the place. */
  function leave(left: PlayerState): void {
    const position = getItemPosition(left);
    if (isTouched && position !== written) {
      write(left, position);
      void writeDownload(left, position);
    }
    if (getOwnEpisode(left)) void report(left).then(onLeft);
  }

  function follow(change: PlayerChange): void {
    const { previous, state } = change;
    const isOther = state.current?.id !== itemId;
    if (hasPlace(previous) && (isOther || !hasPlace(state))) leave(previous);
    if (isOther) begin(state);
    if (state.wantsToPlay && !previous.wantsToPlay) playPressedAt = getOrder();
    if (!hasPlace(state)) return;
    const isMoved = wasMoved(change);
    if (isMoved) movedAt = getOrder();
    isTouched ||= isMoved || state.engine.isPlaying;
    if (isTouched) keepUp(state, previous);
  }

  function keepUp(state: PlayerState, previous: PlayerState): void {
    const position = getItemPosition(state);
    const { isPlaying } = state.engine;
    const hasPaused = previous.engine.isPlaying && !isPlaying;
    const step = Math.abs(position - written);
    if (isPlaying ? step >= WRITE_STEP_SECONDS : step > 0) write(state, position);
    const isDownloadDue = isPlaying && Math.abs(position - writtenDownload) >= DOWNLOAD_STEP_SECONDS;
    if (hasPaused || isDownloadDue) void writeDownload(state, position);
    if (hasPaused || (!isPlaying && step > 0)) reportSoon(() => report(player.state));
    if (!isPlaying) return;
    cancelReport();
    if (hasElapsed(REPORT_INTERVAL_MS, reportedAt, clock.now())) void report(state);
  }

  /** An episode that waits beside a clip can be moved, too. */
  function followParked({ previous, reason, state: { parkedEpisode } }: PlayerChange): void {
    if (reason !== 'command' || !parkedEpisode || !previous.parkedEpisode) return;
    const { currentTime: time, duration } = parkedEpisode.status;
    if (time === previous.parkedEpisode.status.currentTime) return;
    writer.write(parkedEpisode.item, { time, duration: duration || parkedEpisode.item.duration });
    reportSoon(send);
  }

  /** Writes the place now and tells the service. Resolves when the report has ended, whether it arrived or not. */
  async function flushPlace(): Promise<void> {
    const { state } = player;
    if (!isTouched || !hasPlace(state)) return;
    const position = getItemPosition(state);
    // An unchanged place must not count as newly heard: another device may have gone on since.
    if (position !== written) write(state, position);
    await Promise.all([writeDownload(state, position), report(state)]);
  }

  return {
    flushPlace,
    /** The current episode was heard to its end. */
    async finish(duration: number): Promise<void> {
      const { state } = player;
      write(state, duration, { isOver: true });
      await Promise.all([writeDownload(state, duration), report(state)]);
    },
    /**
     * Moves the current episode to the place where another device went on with it. `readAt` is when the service was
     * asked for that place. An episode that was playing then stays where it is, and so does one that was moved since.
     */
    takeNewerPlace(episodeId: string, time: number, readAt: number): void {
      const { state } = player;
      const episode = getOwnEpisode(state);
      const wasPlaying = state.wantsToPlay && playPressedAt < readAt;
      if (episode?.episodeId !== episodeId || wasPlaying || movedAt >= readAt) return;
      if (Math.trunc(time) === Math.trunc(written)) return; // no other device went on
      written = time;
      isTouched = false;
      player.change('restore', { pendingSeek: { id: episode.id, time } });
    },
    /** The exact place of the current episode: the written one may be 5 s old. Null for other episodes. */
    getLivePlace(episodeId: string | null): number | null {
      const { state } = player;
      const isCurrent = isTouched && hasPlace(state) && state.current?.episodeId === episodeId;
      return isCurrent && !state.engine.hasFinished ? getItemPosition(state) : null;
    },
    /** Calls `listener` with each place before the service is told. */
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
        appState.subscribe((state) => state !== 'active' && void flushPlace()),
      ];
      return () => {
        cancelReport();
        stops.forEach((stop) => stop());
      };
    },
  };
}

/** The listener moved the item, in the app or on the lock screen. While it plays, no move is told from playing. */
function wasMoved({ reason, previous, state }: PlayerChange): boolean {
  if (state.pendingSeek) return reason === 'command' && state.pendingSeek !== previous.pendingSeek;
  const wasLoaded = previous.pendingSeek === null && previous.engine.isLoaded && state.engine.isLoaded;
  return wasLoaded && Math.abs(getItemPosition(state) - getItemPosition(previous)) >= 1;
}
