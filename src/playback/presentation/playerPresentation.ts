import { useMemo } from 'react';
import { create } from 'zustand';
import type { PlaybackItem } from '../playbackItem';

type OfflineEpisode = Pick<PlaybackItem, 'artworkUrl' | 'duration' | 'id' | 'subtitle' | 'title'>;

/**
 * What cards and rows show of the player. Each reads single fields, so a new time renders only the card of the playing
 * episode.
 */
export const usePlayerPresentationStore = create(() => ({
  currentEpisodeSeq: null as number | null,
  currentOffline: false,
  currentOfflineEpisode: null as OfflineEpisode | null,
  currentTime: 0,
  duration: 0,
  isLoaded: false,
  loading: false,
  playing: false,
  preparingEpisodeSeq: null as number | null,
  preparingOffline: false,
  queuedEpisodeSeqs: new Set<number>() as ReadonlySet<number>,
}));

const useStore = usePlayerPresentationStore;

/** What the player does with an episode. Stays the same while the episode plays on. */
export function useEpisodePlayerState(episodeSeq: number, mode: 'online' | 'download' = 'online') {
  const isOffline = mode === 'download';
  const active = useStore((player) => player.currentEpisodeSeq === episodeSeq && player.currentOffline === isOffline);
  const isPreparing = useStore(
    (player) => player.preparingEpisodeSeq === episodeSeq && player.preparingOffline === isOffline,
  );
  const loading = useStore((player) => isPreparing || (active && player.loading));
  const playing = useStore((player) => active && player.playing);
  const inQueue = useStore((player) => !isOffline && player.queuedEpisodeSeqs.has(episodeSeq));
  return useMemo(() => ({ active, inQueue, loading, playing }), [active, inQueue, loading, playing]);
}

/** The same with the episode's live times, which are -1 while it isn't loaded. Renders anew with each of them. */
export function useEpisodePlayerPresentation(episodeSeq: number, mode: 'online' | 'download' = 'online') {
  const state = useEpisodePlayerState(episodeSeq, mode);
  const isLive = useStore((player) => state.active && player.isLoaded);
  const liveTime = useStore((player) => (isLive ? player.currentTime : -1));
  const liveDuration = useStore((player) => (isLive ? player.duration : -1));
  return useMemo(() => ({ ...state, liveDuration, liveTime }), [liveDuration, liveTime, state]);
}

/** The downloaded episode that is current. */
export const useOfflinePlaybackEpisode = () => useStore((player) => player.currentOfflineEpisode);

/** For a list of downloads, `offline` stands for any of them. */
export function usePlaybackActiveState(episodeSeq: number | null, offline: boolean) {
  const active = useStore((player) => {
    if (player.currentOffline !== offline) return false;
    return offline
      ? player.currentOfflineEpisode !== null
      : episodeSeq !== null && player.currentEpisodeSeq === episodeSeq;
  });
  const isPreparing = useStore(
    (player) =>
      !offline && episodeSeq !== null && player.preparingEpisodeSeq === episodeSeq && !player.preparingOffline,
  );
  const loading = useStore((player) => isPreparing || (active && player.loading));
  const playing = useStore((player) => active && player.playing);
  return useMemo(() => ({ active, loading, playing }), [active, loading, playing]);
}

/** Whether the episode sounds at this moment, for code that needs it once. */
export function isEpisodeHeard(episodeSeq: number, mode: 'online' | 'download'): boolean {
  const { currentEpisodeSeq, currentOffline, isLoaded, playing } = useStore.getState();
  return currentEpisodeSeq === episodeSeq && currentOffline === (mode === 'download') && isLoaded && playing;
}

/** The player's time now, for code that needs it once. */
export const readPlaybackPresentationTime = (): number => useStore.getState().currentTime;
export const readPlaybackPresentationDuration = (): number => useStore.getState().duration;
