import type { PlaybackItem } from '../playbackItem';
import { hasLostFeed } from '../player/playerStore';
import type { PlayerState } from '../player/playerState';

type OwnEpisode = PlaybackItem & { episodeId: string };

/** The current episode. Null if another account loaded it: its places belong to that account. */
export function getOwnEpisode({ account, current, itemScope }: PlayerState): OwnEpisode | null {
  const isOwn = account.userId !== null && itemScope === account.userId;
  if (!isOwn || current?.owner !== 'episode' || current.episodeId === null) return null;
  return current as OwnEpisode;
}

/** The player knows a place of the current episode: the engine's, or the one it is being moved to. */
export function hasPlace(state: PlayerState): boolean {
  const { current, engine, feedUnavailableEpisodeIds, pendingSeek } = state;
  if (!getOwnEpisode(state) || hasLostFeed(current, feedUnavailableEpisodeIds)) return false;
  return engine.currentTime !== null || pendingSeek?.id === current?.id;
}
