import { useMemo } from 'react';
import { useEpisodePlayerPresentation } from '@/playback/presentation/playerPresentation';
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

/** One episode's playback, the same everywhere it is shown. Renders anew only for changes of this episode. */
export function useEpisodePlaybackPresentation(
  completed: boolean,
  playback: StoredPlayback | null | undefined,
  seq: number,
  source: EpisodeSource = 'online',
): EpisodePlaybackPresentation {
  const live = useEpisodePlayerPresentation(seq, source);
  const { active, inQueue, loading, playing } = live;
  const { listening, loaded, progress } = getListeningProgress(completed, playback, live);
  return useMemo(
    () => ({ active, inQueue, listening, loaded, loading, playing, progress }),
    [active, inQueue, listening, loaded, loading, playing, progress],
  );
}
