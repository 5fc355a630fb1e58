/*
 * Reacts to changes of the loaded episode with four effects, which close the open player, report
 * to the dock whether an episode is loaded, and hide or show the mini video. React runs them in
 * the order written, so they must not be rearranged.
 */
import { useEffect, useRef } from 'react';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerOverlay, usePlayerSurface } from '@/navigation/PlayerOverlayProvider';

/**
 * Opens and closes the player's surfaces when the episode changes. The order matters: a new video is first hidden,
 * then shown.
 */
export function useShellRules(episode: PlaybackItem | null, isDockable: boolean): void {
  const { closePlayer, hideYoutubeMiniVideo, showYoutubeMiniVideo } = usePlayerOverlay();
  const playerOpen = usePlayerSurface('playerOpen');
  const { setEpisodeLoaded } = usePlayerDock();
  const autoShowVersion = useEpisodePlayerSelector((player) => player.youtubeAutoShowVersion);
  // Starts at the present version, so that mounting alone never shows the video.
  const seenVersion = useRef(autoShowVersion);
  const isLoaded = episode !== null;
  const { id, mediaType } = episode ?? {};

  useEffect(() => {
    if (playerOpen && (!isLoaded || isDockable)) closePlayer();
  }, [closePlayer, isDockable, isLoaded, playerOpen]);

  useEffect(() => {
    setEpisodeLoaded(isLoaded);
    return () => setEpisodeLoaded(false);
  }, [isLoaded, setEpisodeLoaded]);

  // Must stay above the next effect: if episode and version change in one render, hiding last
  // would undo the showing.
  useEffect(() => hideYoutubeMiniVideo(), [hideYoutubeMiniVideo, id, mediaType]);

  useEffect(() => {
    if (seenVersion.current === autoShowVersion) return;
    seenVersion.current = autoShowVersion;
    if (mediaType === 'youtube') showYoutubeMiniVideo();
  }, [autoShowVersion, mediaType, showYoutubeMiniVideo]);
}
