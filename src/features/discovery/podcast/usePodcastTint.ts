import { useMemo } from 'react';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { createDetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { useAppTheme } from '@/ui/ThemeProvider';

export type PodcastTint = ReturnType<typeof usePodcastTint>;

/** The header's colours, taken from the podcast's cover. */
export function usePodcastTint({ LargeImg }: PodcastRecord) {
  const { colors, isDark } = useAppTheme();
  const artworkColor = usePlayerArtworkColor(LargeImg || null);
  return useMemo(
    () => ({ ...createDetailHeaderTint(artworkColor, colors, isDark, 'podcast'), artworkColor }),
    [artworkColor, colors, isDark],
  );
}
