import type { ThemeColors } from '../theme';

export type SectionCardTone = 'violet' | 'amber' | 'sky' | 'emerald' | 'slate';

/** The colours of an icon and of the tile behind it. */
export function getTone(tone: SectionCardTone, isDark: boolean, colors: ThemeColors): { tile: string; glyph: string } {
  switch (tone) {
    case 'violet':
      return { glyph: colors.accent, tile: isDark ? 'rgba(154, 130, 255, 0.16)' : 'rgba(110, 81, 224, 0.11)' };
    case 'amber':
      return isDark
        ? { glyph: '#FBBF24', tile: 'rgba(251, 191, 36, 0.15)' }
        : { glyph: '#B45309', tile: 'rgba(217, 119, 6, 0.12)' };
    case 'sky':
      return isDark
        ? { glyph: '#38BDF8', tile: 'rgba(56, 189, 248, 0.15)' }
        : { glyph: '#0E7490', tile: 'rgba(14, 116, 144, 0.11)' };
    case 'emerald':
      return isDark
        ? { glyph: '#6EE7B7', tile: 'rgba(110, 231, 183, 0.15)' }
        : { glyph: '#18794E', tile: 'rgba(24, 121, 78, 0.11)' };
    default:
      return { glyph: colors.muted, tile: colors.cardSecondary };
  }
}
