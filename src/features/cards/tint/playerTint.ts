/*
 * Builds a complete set of theme colours around one cover colour, so that components can use it in
 * place of the theme's own. The surface is fitted first, moving away from the texts until they can
 * be read on it. Cards, gradient and danger colour are then derived from that corrected surface,
 * so they follow when it moves.
 */
import type { ThemeColors } from '@/ui/theme';
import {
  blendOver,
  ensureContrast,
  getTintSaturation,
  hslToHex,
  hslToRgb,
  parseHex,
  rgbaText,
  rgbToHsl,
  type Rgb,
} from './colorMath';

/**
 * The top of the gradient equals the background, so the two meet without a seam.
 */
export type PlayerTint = {
  /** The theme's colours with the surfaces in the cover's colour. */
  colors: ThemeColors;
  gradientTop: string;
  gradientBottom: string;
};

/** Replaces the light theme's muted text, which is too pale on a tinted surface. */
const MUTED_ON_TINT = '#55515E';

/** The player in the colour of the cover it shows; null for a colour that cannot be read. */
export function createPlayerTint(baseColor: string, themeColors: ThemeColors, isDark: boolean): PlayerTint | null {
  const rgb = parseHex(baseColor);
  if (!rgb) return null;
  const base = rgbToHsl(rgb);
  const saturation = getTintSaturation(base);
  return isDark ? createDarkTint(base.h, saturation, themeColors) : createLightTint(base.h, saturation, themeColors);
}

/** The theme's red, as far from the tint as its text on a tinted strip needs. */
function getReadableDanger(danger: string, background: string, strip: { ink: Rgb; alpha: number }, direction: -1 | 1) {
  const surface = blendOver(background, strip.ink, strip.alpha);
  const rgb = parseHex(danger);
  return rgb ? hslToHex(ensureContrast(rgbToHsl(rgb), [background, surface], direction)) : danger;
}

const WHITE = { red: 255, green: 255, blue: 255 };

function createDarkTint(h: number, saturation: number, themeColors: ThemeColors): PlayerTint {
  const { foreground, muted } = themeColors;
  const s = Math.min(saturation, 0.45);
  // Starts at 0.24 and gets darker when needed: pure yellow ends at 0.19, as #46461B.
  const surface = ensureContrast({ h, s, l: 0.24 }, [foreground, muted], -1);
  const background = hslToHex(surface);
  // The theme's colours are spread first so that the tinted ones replace them; keys not named
  // here, such as the muted text, keep the theme's value.
  return {
    colors: {
      ...themeColors,
      accent: foreground,
      background,
      border: 'rgba(255, 255, 255, 0.14)',
      card: hslToHex({ ...surface, l: surface.l + 0.04 }),
      cardHover: hslToHex({ ...surface, l: surface.l + 0.08 }),
      cardSecondary: rgbaText(WHITE, 0.1),
      danger: getReadableDanger(themeColors.danger, background, { ink: WHITE, alpha: 0.1 }, 1),
      cardSecondaryHover: 'rgba(255, 255, 255, 0.16)',
      hoverBorder: 'rgba(255, 255, 255, 0.24)',
      hoverSurface: 'rgba(255, 255, 255, 0.09)',
      hoverSurfaceStrong: 'rgba(255, 255, 255, 0.15)',
    },
    gradientTop: background,
    gradientBottom: hslToHex({ h, s: s * 0.6, l: 0.09 }),
  };
}

function createLightTint(h: number, saturation: number, themeColors: ThemeColors): PlayerTint {
  const { foreground } = themeColors;
  const s = Math.min(saturation, 0.68);
  // Fitted to the replacement for the muted text, which is also what the result carries. #7257E8
  // needs two steps, from 0.84 to 0.86.
  const surface = ensureContrast({ h, s, l: 0.84 }, [foreground, MUTED_ON_TINT], 1);
  // Stands in for the dark theme's white in borders and hover surfaces, which would not show on a
  // light ground.
  const ink = hslToRgb({ h, s: Math.min(saturation, 0.4), l: 0.35 });
  const background = hslToHex(surface);
  return {
    colors: {
      ...themeColors,
      accent: foreground,
      background,
      border: rgbaText(ink, 0.16),
      card: hslToHex({ ...surface, l: Math.min(0.97, surface.l + 0.04) }),
      cardHover: hslToHex({ ...surface, l: Math.min(0.99, surface.l + 0.06) }),
      cardSecondary: rgbaText(ink, 0.09),
      danger: getReadableDanger(themeColors.danger, background, { ink, alpha: 0.09 }, -1),
      cardSecondaryHover: rgbaText(ink, 0.15),
      hoverBorder: rgbaText(ink, 0.26),
      hoverSurface: rgbaText(ink, 0.08),
      hoverSurfaceStrong: rgbaText(ink, 0.14),
      muted: MUTED_ON_TINT,
    },
    gradientTop: background,
    gradientBottom: hslToHex({ h, s: s * 0.7, l: Math.max(surface.l, 0.92) }),
  };
}
