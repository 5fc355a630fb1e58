import { shallow } from 'zustand/shallow';
import type { EngineReport } from '../engine/PlaybackEngine';
import { clampPlaybackTime } from '../playbackItem';
import type { PendingSeek } from '../playbackStatus';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';
import type { PlayerState } from './playerState';

const LAST_MOMENT = 1; // seconds

/** Copies the engine's reports into the player's state. Moves an item to its start time once it is loaded. */
export function followEngines(player: Player, { engines }: Pick<PlayerHost, 'engines'>): () => void {
  let seekUnderWay: PendingSeek | null = null;

  const stops = Object.values(engines).map((engine) =>
    engine.subscribe(() => {
      const { state } = player;
      if (!state.current || engines[state.current.mediaType] !== engine) return;
      const latest = engine.getReport();
      const report = shallow(state.engine, latest) ? state.engine : latest;
      const consequences = getConsequences(state, report);
      const { wantsToPlay } = consequences;
      const isPress = wantsToPlay !== state.wantsToPlay && !report.hasFinished && !report.isStartBlocked;
      if (isPress) player.notePress(wantsToPlay);
      player.change('engine', { engine: report, ...consequences });
    }),
  );

  const applyPendingSeek = () => {
    const { current, engine, pendingSeek, status } = player.state;
    if (!current || !status.isLoaded || !pendingSeek || pendingSeek.id !== current.id) return;
    if (pendingSeek === seekUnderWay) return;
    seekUnderWay = pendingSeek;
    // If the stored place lies beyond the end, the last second is played. So the episode ends and the next one starts.
    const isBeyondEnd = status.duration > 0 && pendingSeek.time >= status.duration;
    const time = clampPlaybackTime(isBeyondEnd ? status.duration - LAST_MOMENT : pendingSeek.time, status.duration);
    const finish = () => {
      if (player.state.pendingSeek === pendingSeek) player.change('engine', { pendingSeek: null });
    };
    // The engine is there already. A second seek would be heard as a stutter.
    const hasArrived = engine.currentTime !== null && Math.abs(engine.currentTime - time) < 1;
    if (hasArrived) finish();
    else engines[current.mediaType].seek(time).then(finish, finish);
  };

  stops.push(player.subscribe(applyPendingSeek));
  return () => stops.forEach((stop) => stop());
}

/** What a report changes in `awaitingPlaybackStart` and `wantsToPlay`. */
function getConsequences({ current, engine: before, wantsToPlay }: PlayerState, report: EngineReport) {
  const isSettled = report.isPlaying || report.hasFinished || report.isStartBlocked || report.error !== null;
  return {
    ...(isSettled ? { awaitingPlaybackStart: null } : {}),
    wantsToPlay: getWish(wantsToPlay, before, report, current!.mediaType === 'youtube'),
  };
}

/**
 * Headset, lock screen and other apps play and pause the engine directly, so `wantsToPlay` follows the engine. The
 * YouTube page is left out: its reports come late, and an old one would undo the listener's last tap.
 */
function getWish(wish: boolean, before: EngineReport, report: EngineReport, isPage: boolean): boolean {
  if (report.hasFinished || report.isStartBlocked) return false;
  if (isPage || report.error !== null) return wish;
  if (report.isPlaying) return true;
  const hasStopped = before.isPlaying && report.isLoaded && !report.isBuffering;
  const hasPausedInStall = report.isPausedInStall && !before.isPausedInStall;
  return hasStopped || hasPausedInStall ? false : wish;
}
