import { useMemo } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { useEpisodePlayerState, usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { getListeningProgress, type StoredPlayback } from './playbackPresentation';

/** "download" is the episode's copy on the phone. */
export type EpisodeSource = 'online' | 'download';

type EpisodePlaybackPresentation = {
  /** The player's current item is this episode, from the same source. */
  active: boolean;
  inQueue: boolean;
  /** Started but not finished. */
  listening: boolean;
  /** The player has its media: the progress is live. */
  loaded: boolean;
  loading: boolean;
  playing: boolean;
  /** Percent. */
  progress: number;
};

const NOT_LOADED = { liveTime: -1, liveDuration: -1 };

/** One episode's playback, the same everywhere it is shown. Renders anew only when something of it is seen to change. */
export function useEpisodePlaybackPresentation(
  completed: boolean,
  playback: StoredPlayback | null | undefined,
  seq: number,
  source: EpisodeSource = 'online',
): EpisodePlaybackPresentation {
  const state = useEpisodePlayerState(seq, source);
  const heard = usePlayerPresentationStore(
    useShallow(({ currentTime, duration, isLoaded }) => {
      const live = state.active && isLoaded ? { liveTime: currentTime, liveDuration: duration } : NOT_LOADED;
      const { progress, ...rest } = getListeningProgress(completed, playback, live);
      // The player reports its time five times a second. A tenth of a percent is less than a point of any bar.
      return { ...rest, progress: Math.round(progress * 10) / 10 };
    }),
  );
  return useMemo(() => ({ ...state, ...heard }), [heard, state]);
}
