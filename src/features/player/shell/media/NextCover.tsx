/*
 * Renders nothing. It picks the next cover from the queue, prefetches it, and asks for its colours
 * only once that fetch has succeeded.
 */
import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { mediaRequestOptions } from '@/media-services/offline/mediaRequestOptions';
import { loadable } from '@/platform/host';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { artworkCandidates } from '@/core/links/artworkUrl';

/** Loads the next episode's cover and its colours in advance. */
export function NextCover() {
  // The next episode is first in the queue while an offline item plays, otherwise second. A queue
  // too short gives undefined, and then nothing is fetched.
  const next = useEpisodePlayerSelector(
    ({ current, episodeQueue }) => episodeQueue[current?.offline ? 0 : 1]?.podCover,
  );
  const address = artworkCandidates(next)[0] ?? null;
  const [fetched, setFetched] = useState<string | null>(null);
  useEffect(() => {
    if (!address) return;
    // Keeps a slow fetch of an earlier address from being recorded after the address has changed.
    let isNext = true;
    Image.prefetch(loadable(address), mediaRequestOptions()).then(
      (isFetched) => isFetched && isNext && setFetched(address),
      () => {}, // loaded again when it is shown
    );
    return () => {
      isNext = false;
    };
  }, [address]);
  usePlayerArtworkColor(fetched === address ? address : null);
  return null;
}
