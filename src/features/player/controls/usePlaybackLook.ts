import { useState, useSyncExternalStore } from 'react';
import { systemClock } from '@/core/clock';
import { PlayerValuesContext } from '@/playback/player/usePlayer';
import { createPlaybackLook, type PlaybackLook } from './playbackLook';

/** For every control of the episode player, in place of `status.loading` and `status.playing`. */
export function usePlaybackLook(): PlaybackLook {
  const player = PlayerValuesContext.useValue();
  if (!player) throw new Error('usePlaybackLook must be used inside PlayerProvider');
  const [{ read, subscribe }] = useState(() => createPlaybackLook(player, systemClock));
  return useSyncExternalStore(subscribe, read, read);
}
