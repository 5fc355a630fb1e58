/*
 * Turns one cover colour into a full set of header colours. The hue is kept, the saturation is
 * limited, and each theme sets its own lightness. The washes are fitted first, against the
 * foreground and a provisional muted text; then the muted text is moved until it can be read on
 * all the finished washes and the page background. That order matters, since the glow is fitted to
 * the foreground alone.
 */
import type { ThemeColors } from '@/ui/theme';
import {
  ensureContrast,
  getTintSaturation,
  hslToHex,
  hslToRgb,
  parseHex,
  rgbaText,
  rgbToHsl,
  type Hsl,
} from './colorMath';

export type DetailHeaderTone = 'episode' | 'podcast';

/** The colours of a detail page's header, taken from its cover. */
export type DetailHeaderTint = {
  washTop: string;
  washMid: string;
  washGlow: string;
  mutedText: string;
  glassTint: string;
  ringStroke: string;
  tintPill: string;
  navPillBackground: string;
  navPillBorder: string;
  cardSurface: string;
  cardBorder: string;
  cardDivider: string;
  cardFooter: string;
  coverShadow: string;
};

/**
 * Both must stay six-digit hex colours, because the result of parsing them is used without a null
 * check.
 */
const toneColors: Record<DetailHeaderTone, string> = { episode: '#B46D4B', podcast: '#946C92' };

/** While no cover colour is known, the tone gives one, and the header takes less of it. */
export function createDetailHeaderTint(
  artworkColor: string | null,
  themeColors: Pick<ThemeColors, 'foreground' | 'background'>,
  isDark: boolean,
  tone: DetailHeaderTone,
): DetailHeaderTint {
  // A text that is not a hex colour is treated like null: the tone steps in, with its lower
  // saturation limits.
  const artwork = artworkColor === null ? null : parseHex(artworkColor);
  const base = rgbToHsl(artwork ?? parseHex(toneColors[tone])!);
  const source = { h: base.h, saturation: getTintSaturation(base), isFromArtwork: artwork !== null };
  return isDark ? createDarkTint(source, themeColors) : createLightTint(source, themeColors);
}

/**
 * The saturation has already been through getTintSaturation, so a nearly black or white cover
 * brings little colour.
 */
type Source = { h: number; saturation: number; isFromArtwork: boolean };
type Surroundings = Pick<ThemeColors, 'foreground' | 'background'>;

function createDarkTint({ h, saturation, isFromArtwork }: Source, { foreground, background }: Surroundings) {
  const s = Math.min(saturation, isFromArtwork ? 0.56 : 0.38);
  const muted: Hsl = { h, s: Math.min(saturation, 0.16), l: 0.72 };
  const texts = [foreground, hslToHex(muted)];
  const top = ensureContrast({ h, s, l: 0.22 }, texts, -1);
  // Follows the top after its correction: a top at 0.22 gives 0.22 × 0.64 = 0.14, and a very dark
  // one stops at 0.1.
  const mid = ensureContrast({ h, s: s * 0.68, l: Math.max(0.1, top.l * 0.64) }, texts, -1);
  // Lighter than the top by 0.1 and checked against the foreground alone; the muted text adapts to
  // it below.
  const glow = ensureContrast({ h, s: Math.min(0.62, s * 1.15), l: Math.min(0.36, top.l + 0.1) }, [foreground], -1);
  const washes = { washTop: hslToHex(top), washMid: hslToHex(mid), washGlow: hslToHex(glow) };
  const ring = rgbaText(hslToRgb({ h, s: Math.min(s, 0.56), l: 0.62 }), 0.22);
  // With the episode tone the muted text rises from 0.72 to 0.77.
  return {
    ...washes,
    mutedText: hslToHex(ensureContrast(muted, [...Object.values(washes), background], 1)),
    glassTint: rgbaText(hslToRgb({ h, s: Math.min(s, 0.46), l: 0.16 }), 0.54),
    ringStroke: ring,
    tintPill: ring,
    navPillBackground: 'rgba(27, 23, 36, 0.66)',
    navPillBorder: 'rgba(255, 255, 255, 0.15)',
    cardSurface: 'rgba(255, 255, 255, 0.068)',
    cardBorder: 'rgba(255, 255, 255, 0.11)',
    cardDivider: 'rgba(255, 255, 255, 0.09)',
    cardFooter: 'rgba(255, 255, 255, 0.038)',
    coverShadow: 'rgba(0, 0, 0, 0.48)',
  };
}

function createLightTint({ h, saturation, isFromArtwork }: Source, { foreground, background }: Surroundings) {
  const s = Math.min(saturation, isFromArtwork ? 0.64 : 0.46);
  const muted: Hsl = { h, s: Math.min(saturation, 0.16), l: 0.31 };
  const texts = [foreground, hslToHex(muted)];
  const top = ensureContrast({ h, s, l: 0.835 }, texts, 1);
  // Goes 48% of the way from the top to 0.985: from 0.835 that is 0.835 + 0.15 × 0.48 = 0.907.
  const mid = ensureContrast({ h, s: s * 0.65, l: Math.min(0.96, top.l + (0.985 - top.l) * 0.48) }, texts, 1);
  // Darker than the top here, where the dark theme's glow is lighter, but it starts no lower than
  // 0.75.
  const glow = ensureContrast({ h, s: Math.min(0.72, s * 1.18), l: Math.max(0.75, top.l - 0.055) }, [foreground], 1);
  const washes = { washTop: hslToHex(top), washMid: hslToHex(mid), washGlow: hslToHex(glow) };
  const ring = hslToRgb({ h, s: Math.min(s, 0.58), l: 0.46 });
  // Borders, dividers and shadows share this dark shade of the hue and differ in alpha alone.
  const ink = hslToRgb({ h, s: Math.min(saturation, 0.34), l: 0.28 });
  return {
    ...washes,
    mutedText: hslToHex(ensureContrast(muted, [...Object.values(washes), background], -1)),
    glassTint: rgbaText(hslToRgb({ h, s: Math.min(s, 0.48), l: 0.86 }), 0.42),
    ringStroke: rgbaText(ring, 0.24),
    tintPill: rgbaText(ring, 0.15),
    navPillBackground: 'rgba(255, 253, 248, 0.80)',
    navPillBorder: rgbaText(ink, 0.15),
    cardSurface: 'rgba(255, 255, 255, 0.72)',
    cardBorder: rgbaText(ink, 0.11),
    cardDivider: rgbaText(ink, 0.09),
    cardFooter: rgbaText(ink, 0.035),
    coverShadow: rgbaText(ink, 0.24),
  };
}
