export type Rgb = { red: number; green: number; blue: number };
/** Hue as a fraction of a turn; saturation and lightness from 0 to 1. */
export type Hsl = { h: number; s: number; l: number };

/** The least contrast of text with its background that WCAG 2.0 asks for. */
const READABLE_CONTRAST = 4.5;
const STEP = 0.01;
const MAX_STEPS = 40;

/** Six digits with or without "#"; two more (an alpha) are ignored. Null for anything else. */
export function parseHex(text: string): Rgb | null {
  const digits = /^#?([0-9a-f]{6})(?:[0-9a-f]{2})?$/i.exec(text.trim())?.[1];
  if (!digits) return null;
  const value = parseInt(digits, 16);
  return { red: value >> 16, green: (value >> 8) & 255, blue: value & 255 };
}

export function rgbToHsl({ red, green, blue }: Rgb): Hsl {
  const [r, g, b] = [red / 255, green / 255, blue / 255];
  const max = Math.max(r, g, b);
  const min = Math.min(r, g, b);
  const l = (max + min) / 2;
  if (max === min) return { h: 0, s: 0, l };
  const range = max - min;
  const s = l > 0.5 ? range / (2 - max - min) : range / (max + min);
  if (max === r) return { h: ((g - b) / range + (g < b ? 6 : 0)) / 6, s, l };
  if (max === g) return { h: ((b - r) / range + 2) / 6, s, l };
  return { h: ((r - g) / range + 4) / 6, s, l };
}

export function hslToRgb({ h, s, l }: Hsl): Rgb {
  if (s === 0) {
    const grey = Math.round(l * 255);
    return { red: grey, green: grey, blue: grey };
  }
  const q = l < 0.5 ? l * (1 + s) : l + s - l * s;
  const p = 2 * l - q;
  const channel = (turn: number) => {
    const t = turn < 0 ? turn + 1 : turn > 1 ? turn - 1 : turn;
    if (t < 1 / 6) return p + (q - p) * 6 * t;
    if (t < 1 / 2) return q;
    if (t < 2 / 3) return p + (q - p) * (2 / 3 - t) * 6;
    return p;
  };
  return {
    red: Math.round(255 * channel(h + 1 / 3)),
    green: Math.round(255 * channel(h)),
    blue: Math.round(255 * channel(h - 1 / 3)),
  };
}

export const hslToHex = (color: Hsl) => rgbToHex(hslToRgb(color));

function rgbToHex({ red, green, blue }: Rgb): string {
  const digits = [red, green, blue].map((channel) => Math.round(channel).toString(16).padStart(2, '0'));
  return `#${digits.join('').toUpperCase()}`;
}

export function rgbaText({ red, green, blue }: Rgb, alpha: number): string {
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
}

/** The colour that shows when `color` lies over `ground` with an alpha from 0 to 1. */
export function blendOver(ground: string, color: Rgb, alpha: number): string {
  const below = parseHex(ground) ?? color;
  const mix = (one: number, other: number) => one + (other - one) * alpha;
  return rgbToHex({
    red: mix(below.red, color.red),
    green: mix(below.green, color.green),
    blue: mix(below.blue, color.blue),
  });
}

/** WCAG 2.0. A text that is not a colour counts as black. */
function relativeLuminance(hex: string): number {
  const rgb = parseHex(hex);
  if (!rgb) return 0;
  const linear = (channel: number) => {
    const c = channel / 255;
    return c <= 0.03928 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * linear(rgb.red) + 0.7152 * linear(rgb.green) + 0.0722 * linear(rgb.blue);
}

export function contrastRatio(one: string, other: string): number {
  const [a, b] = [relativeLuminance(one), relativeLuminance(other)];
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

/** Darkens (-1) or lightens (1) a colour until all of `against` can be read with it, as far as 40 steps reach. */
export function ensureContrast(color: Hsl, against: string[], direction: -1 | 1, least = READABLE_CONTRAST): Hsl {
  let { l } = color;
  for (let step = 0; step < MAX_STEPS; step++) {
    const hex = hslToHex({ ...color, l });
    if (against.every((other) => contrastRatio(hex, other) >= least)) break;
    l = Math.min(1, Math.max(0, l + direction * STEP));
  }
  return { ...color, l };
}

/** How colourful a colour looks, from 0 to 1. Saturation alone would also be high for near-black and near-white. */
function chromaOf(saturation: number, lightness: number): number {
  return saturation * (1 - Math.abs(2 * lightness - 1));
}

export function colorChroma(hex: string): number {
  const rgb = parseHex(hex);
  if (!rgb) return 0;
  const { s, l } = rgbToHsl(rgb);
  return chromaOf(s, l);
}

/** The saturation that a tint may take from a colour: very light and very dark ones give little. */
export function getTintSaturation({ s, l }: Hsl): number {
  return Math.min(s, chromaOf(s, l) * 2.5);
}
