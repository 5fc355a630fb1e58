import { useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { systemClock } from '@/core/clock';
import { PlayerValuesContext } from '@/playback/player/usePlayer';
import { createPlaybackLook, createSteadyLook, type PlaybackLook } from './playbackLook';

/** For every control of the episode player, in place of `status.loading` and `status.playing`. */
export function usePlaybackLook(): PlaybackLook {
  const player = PlayerValuesContext.useValue();
  if (!player) throw new Error('usePlaybackLook must be used inside PlayerProvider');
  const [{ read, subscribe }] = useState(() => createPlaybackLook(player, systemClock));
  return useSyncExternalStore(subscribe, read, read);
}

/** The same for controls of a clip. Most clips are loaded after a short wait. */
export function useClipLook({ loading, playing }: PlaybackLook): PlaybackLook {
  const [{ read, report, subscribe }] = useState(() => createSteadyLook({ loading, playing }, systemClock));
  useLayoutEffect(
    () => report({ loading, playing: playing && !loading }, { mayBeShort: true }),
    [loading, playing, report],
  );
  return useSyncExternalStore(subscribe, read, read);
}
