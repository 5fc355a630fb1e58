import { useMemo } from 'react';
import { useAppTheme } from '@/ui/ThemeProvider';
import { createDetailHeaderTint, type DetailHeaderTone } from './detailHeaderTint';
import { usePlayerArtworkColor } from './usePlayerArtworkColor';

/** The colours of a detail page's header, taken from the cover at this address. */
export function useDetailHeaderTint(coverUrl: string | null | undefined, tone: DetailHeaderTone) {
  const { colors, isDark } = useAppTheme();
  const artworkColor = usePlayerArtworkColor(coverUrl || null) ?? null;
  return useMemo(
    () => ({ ...createDetailHeaderTint(artworkColor, colors, isDark, tone), artworkColor }),
    [artworkColor, colors, isDark, tone],
  );
}

export type CoverTint = ReturnType<typeof useDetailHeaderTint>;
