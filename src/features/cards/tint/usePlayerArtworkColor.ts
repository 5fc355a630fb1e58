import { useEffect, useState } from 'react';
import { Image } from 'expo-image';
import { systemClock, type Clock } from '@/core/clock';
import { readImageColors } from '@/platform/imageColors';
import { mediaRequestOptions } from '@/media-services/offline/mediaRequestOptions';
import { createArtworkColors, pickArtworkBaseColor, type ExtractArtworkColor } from './artworkColors';

/** The main colour of a cover. Null if it has none, undefined while it is read. */
export const usePlayerArtworkColor = createUseArtworkColor(extractArtworkColor);

function createUseArtworkColor(extract: ExtractArtworkColor, clock: Clock = systemClock) {
  const colors = createArtworkColors(extract, clock);

  return function useArtworkColor(address: string | null): string | null | undefined {
    const [loaded, setLoaded] = useState<{ address: string; color: string | null } | null>(null);

    useEffect(() => {
      if (address === null || colors.get(address) !== undefined) return;
      let isShown = true;
      void colors.load(address).then((color) => {
        if (isShown) setLoaded({ address, color });
      });
      return () => {
        isShown = false;
      };
    }, [address]);

    if (address === null) return null;
    const known = colors.get(address);
    if (known !== undefined) return known;
    return loaded?.address === address ? loaded.color : undefined;
  };
}

/** Never rejects. Reads the cached file of the cover, so that nothing is downloaded twice. */
async function extractArtworkColor(address: string): Promise<string | null> {
  try {
    const file = address.startsWith('file://') ? address : await findCachedFile(address);
    if (file) return pickArtworkBaseColor(await readImageColors(file));
    const { headers } = address.startsWith('https://') ? mediaRequestOptions() : {};
    return pickArtworkBaseColor(await readImageColors(address, headers));
  } catch {
    return null;
  }
}

async function findCachedFile(address: string): Promise<string | null> {
  const path = await Image.getCachePathAsync(address).catch(() => null);
  return path && (path.startsWith('file://') ? path : `file://${path}`);
}
