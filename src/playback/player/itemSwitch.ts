import { EMPTY_REPORT } from '../engine/PlaybackEngine';
import type { PlaybackItem } from '../playbackItem';
import { getEpisodeRate } from '../rates/ratePreferences';
import { getItemPosition } from './itemPosition';
import type { ParkedEpisode, PlayerState } from './playerState';

/** The changes of state when `item` becomes the current one. */
export function getSwitch(state: PlayerState, item: PlaybackItem, rate?: number): Partial<PlayerState> {
  const ownRate = item.owner === 'episode' ? getEpisodeRate(state.ratePreferences, item) : state.rate;
  return {
    current: item,
    itemScope: state.account.userId,
    rate: rate ?? ownRate,
    pendingSeek: { id: item.id, time: item.initialTime },
    parkedEpisode: getParkedEpisode(state, item),
    engine: EMPTY_REPORT,
  };
}

/** When a clip replaces an episode, the episode waits at its place. */
function getParkedEpisode(state: PlayerState, next: PlaybackItem): ParkedEpisode | null {
  const { current: item, parkedEpisode, rate, status } = state;
  if (next.owner === 'episode') return null;
  if (item?.owner !== 'episode') return parkedEpisode;
  return { item, rate, status: { ...status, currentTime: getItemPosition(state), loading: false, playing: false } };
}
