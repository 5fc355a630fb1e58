import { useEffect, useEffectEvent } from 'react';
import { useSharedValue, type SharedValue } from 'react-native-reanimated';
import type { PlayerValues } from '@/playback/player/playerValues';
import { PlayerValuesContext } from '@/playback/player/usePlayer';

/**
 * A time of the player for the UI thread: it moves five times a second and renders nothing.
 *
 *     const time = usePlaybackTime(({ readValue }) => readValue().status.currentTime);
 *
 * If `select` gives null, the last time stays.
 */
export function usePlaybackTime(select: (player: PlayerValues) => number | null): SharedValue<number> {
  const player = PlayerValuesContext.useValue();
  if (!player) throw new Error('usePlaybackTime must be used inside PlayerProvider');
  const time = useSharedValue(select(player) ?? 0);

  const follow = useEffectEvent(() => time.set(select(player) ?? time.get()));
  useEffect(() => {
    follow();
    return player.subscribe(() => follow());
  }, [player]);
  return time;
}

export const useEpisodePlaybackTime = () =>
  usePlaybackTime(({ readEpisodeValue }) => readEpisodeValue().status.currentTime);
