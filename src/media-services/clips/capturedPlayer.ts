import { shallow } from 'zustand/shallow';
import { parseDAIAlignment, type DAIAlignment } from '@/core/content/timeMapping';
import { isOnlineEpisode, type PlaybackItem } from '@/playback/playbackItem';
import type { PlayerValue } from '@/playback/player/playerValues';
import type { ClipCaptureContext } from './clipRecords';

/** The part of the player's state that capturing needs. Without the time, so that it doesn't change with every tick. */
export type CapturedPlayer = ReturnType<typeof pickPlayer>;

const pickPlayer = (
  { clipActivityStartId, clipCaptureSessionId, current, daiStatus, hasNext, status }: PlayerValue,
  alignment: DAIAlignment | null,
) => ({
  current,
  sessionId: clipCaptureSessionId,
  alignmentStatus: daiStatus,
  alignment,
  /** Rounded to 0.1 s: players correct the duration a little while they load. */
  duration: Math.round(status.duration * 10) / 10,
  isLoaded: status.isLoaded,
  isPlaying: status.playing,
  isLoading: status.loading,
  hasFinished: status.didJustFinish,
  hasNext,
  activityStartId: clipActivityStartId,
});

/** The returned function gives the same object as before while nothing in it has changed. */
export function createCapturedPlayerReader(): (player: PlayerValue) => CapturedPlayer {
  let alignment: { value: DAIAlignment | null; text: string; valid: DAIAlignment | null } | null = null;
  let captured: CapturedPlayer | null = null;

  function readAlignment(value: DAIAlignment | null) {
    if (alignment?.value === value) return alignment.valid;
    const text = JSON.stringify(value);
    const valid = alignment?.text === text ? alignment.valid : parseDAIAlignment(value);
    alignment = { value, text, valid };
    return valid;
  }

  return (player) => {
    const next = pickPlayer(player, readAlignment(player.daiAlignment));
    if (!captured || !shallow(captured, next)) captured = next;
    return captured;
  };
}

export const isCapturable = (item: PlaybackItem | null): item is PlaybackItem & { episodeId: string } =>
  isOnlineEpisode(item) && Boolean(item.episodeId);

/** Null when no online episode is loaded or nobody is signed in. */
export function getCaptureContext(
  { alignment, alignmentStatus, current, duration, sessionId }: CapturedPlayer,
  userId: string | null,
  isUnprocessed: boolean,
): ClipCaptureContext | null {
  if (userId === null || !isCapturable(current)) return null;
  const hasPlayingDuration = current.mediaType === 'audio' && Number.isFinite(duration) && duration > 0;
  return {
    userId,
    episodeId: current.episodeId,
    episodeTitle: current.title,
    sessionId,
    alignmentStatus,
    alignment,
    ...(isUnprocessed ? { untranscribed: true } : {}),
    ...(hasPlayingDuration ? { playingDuration: duration } : {}),
  };
}
