import { useMemo } from 'react';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { createDetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { usePlayerArtworkColor } from '@/features/cards/tint/usePlayerArtworkColor';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The header's colours, taken from the episode's cover. */
export function useEpisodeTint({ EpImg, Img }: EpisodeRecord) {
  const { colors, isDark } = useAppTheme();
  const artworkColor = usePlayerArtworkColor(EpImg || Img || null);
  const tint = useMemo(
    () => createDetailHeaderTint(artworkColor, colors, isDark, 'episode'),
    [artworkColor, colors, isDark],
  );
  return { artworkColor, tint };
}
