import type { CoverVariant } from '../catalogue/sampleEpisode';
import { blend, box, Canvas, type Colour, disc, ground, hex, stroke } from './canvas';

const SIZE = 480;
const white = hex('#ffffff');
const wave = (level: number, height: number, turns: number, shift: number) =>
  ground((x) => level + height * Math.sin((x * turns + shift) * Math.PI * 2), level - height);
const canvas = (top: string, bottom: string) => new Canvas(SIZE, hex(top), hex(bottom));

const hours: Record<CoverVariant, { sky: [string, string]; light: string; height: number; sea: string }> = {
  day: { sky: ['#2f8fb3', '#bfe6e4'], light: '#fff4d6', height: 0.3, sea: '#0f4c66' },
  dawn: { sky: ['#f29c7e', '#fde3b8'], light: '#fff1cf', height: 0.52, sea: '#2b5f75' },
  noon: { sky: ['#3fa7d6', '#d9f1f7'], light: '#ffffff', height: 0.2, sea: '#126782' },
  dusk: { sky: ['#3d2c63', '#f0826a'], light: '#ffd38a', height: 0.55, sea: '#2a2450' },
  night: { sky: ['#0b1733', '#27406b'], light: '#f2f0dc', height: 0.24, sea: '#08142b' },
};

function harbour(variant: CoverVariant): Canvas {
  const { sky, light, height, sea } = hours[variant];
  const glow = hex(light);
  const water = hex(sea);
  const picture = canvas(...sky)
    .fill(disc(0.33, height, 0.3), glow, 0.45, 0.5)
    .fill(disc(0.33, height, 0.085), glow);
  if (variant === 'night') picture.fill(stroke(0.7, 0.335, 0, 0.42, 0.05), glow, 0.35, 0.05);
  return picture
    .fill(wave(0.64, 0.012, 1.5, 0.1), blend(water, white, 0.35))
    .fill(box(0.6, 0.6, 0.9, 0.78, 0.05), blend(water, hex('#000000'), 0.45))
    .fill(box(0.665, 0.36, 0.775, 0.66, 0, 0.018), white)
    .fill(box(0.672, 0.44, 0.768, 0.5), hex('#d64933'))
    .fill(box(0.667, 0.56, 0.773, 0.62), hex('#d64933'))
    .fill(box(0.682, 0.3, 0.758, 0.365, 0.008), hex('#33302e'))
    .fill(box(0.698, 0.312, 0.742, 0.356, 0.006), hex('#ffdf80'))
    .fill(box(0.674, 0.27, 0.766, 0.302, 0.01, 0.03), hex('#d64933'))
    .fill(wave(0.72, 0.018, 2, 0.35), blend(water, white, 0.14))
    .fill(wave(0.81, 0.022, 1.6, 0.8), water)
    .fill(wave(0.91, 0.02, 2.2, 0.15), blend(water, hex('#000000'), 0.3));
}

function kitchen(): Canvas {
  const picture = canvas('#f7d9a6', '#ee9f5d').fill(disc(0.5, 0.48, 0.36), hex('#fbe9c8'));
  for (const [x, top] of [
    [0.4, 0.24],
    [0.5, 0.18],
    [0.6, 0.24],
  ] as const) {
    for (let step = 0; step < 10; step++) {
      const at = (part: number) => x + 0.018 * Math.sin(part * 1.25);
      const y = top + step * 0.019;
      picture.fill(stroke(at(step), y, at(step + 1), y + 0.019, 0.018), white, 0.9);
    }
  }
  return picture
    .fill(box(0.17, 0.53, 0.83, 0.575, 0.022), hex('#7a2e1d'))
    .fill(box(0.25, 0.5, 0.75, 0.78, 0.07), hex('#b5452c'))
    .fill(box(0.23, 0.455, 0.77, 0.505, 0.02), hex('#8f3420'))
    .fill(box(0.46, 0.42, 0.54, 0.46, 0.018), hex('#5e2013'))
    .fill(box(0.3, 0.56, 0.34, 0.7, 0.02), white, 0.25)
    .fill(box(0.12, 0.8, 0.88, 0.825, 0.012), hex('#5e2013'));
}

function nightTrain(): Canvas {
  const picture = canvas('#151233', '#3f3a78').fill(disc(0.7, 0.26, 0.2), hex('#f6e7b4'), 0.3, 0.3);
  picture.fill(disc(0.7, 0.26, 0.09), hex('#f6e7b4'));
  for (const [x, y, radius] of [
    [0.68, 0.24, 0.018],
    [0.73, 0.29, 0.024],
    [0.72, 0.22, 0.01],
  ] as const) {
    picture.fill(disc(x, y, radius), hex('#e3cf94'));
  }
  for (let star = 0; star < 26; star++) {
    picture.fill(disc((star * 0.381) % 1, (star * 0.173) % 0.5, 0.003 + (star % 3) * 0.0012), white, 0.8);
  }
  picture.fill(wave(0.55, 0.05, 0.9, 0.2), hex('#241f4f')).fill(box(-0.1, 0.6, 0.9, 0.78, 0.05), hex('#b23a48'));
  picture.fill(box(-0.1, 0.735, 0.9, 0.75), hex('#f6e7b4'), 0.8);
  for (const x of [0.05, 0.21, 0.37, 0.53, 0.69]) picture.fill(box(x, 0.64, x + 0.11, 0.71, 0.015), hex('#ffdf80'));
  for (const x of [0.1, 0.2, 0.5, 0.6, 0.8]) picture.fill(disc(x, 0.785, 0.025), hex('#0d0b22'));
  return picture.fill(box(0, 0.81, 1, 0.822), hex('#8b86c4')).fill(box(0, 0.822, 1, 1), hex('#0d0b22'));
}

function paper(): Canvas {
  const picture = canvas('#e7dfcf', '#cbbfa6')
    .fill(box(0.24, 0.2, 0.82, 0.9, 0.01), hex('#8c7f66'), 0.35, 0.05)
    .fill(box(0.2, 0.14, 0.78, 0.86, 0.01), hex('#fffdf6'));
  for (let line = 0; line < 6; line++) {
    picture.fill(box(0.28, 0.25 + line * 0.07, line === 5 ? 0.45 : 0.7, 0.258 + line * 0.07), hex('#a9b4c2'));
  }
  const ink = hex('#1c2b4a');
  return picture
    .fill(disc(0.6, 0.7, 0.1), ink)
    .fill(disc(0.7, 0.64, 0.03), ink)
    .fill(disc(0.49, 0.78, 0.022), ink)
    .fill(disc(0.71, 0.76, 0.014), ink)
    .fill(disc(0.57, 0.66, 0.02), white, 0.25);
}

function openWindow(): Canvas {
  return canvas('#ff8a6b', '#f2545b')
    .fill(box(0.22, 0.14, 0.78, 0.8, 0.02), white)
    .fill(box(0.26, 0.18, 0.74, 0.76), hex('#9fdcf0'))
    .fill(disc(0.6, 0.34, 0.07), hex('#fff0a8'))
    .fill(box(0.28, 0.52, 0.4, 0.76), hex('#5d8aa8'))
    .fill(box(0.4, 0.44, 0.52, 0.76), hex('#47708c'))
    .fill(box(0.52, 0.58, 0.72, 0.76), hex('#6f9cb8'))
    .fill(box(0.485, 0.18, 0.515, 0.76), white)
    .fill(box(0.26, 0.45, 0.74, 0.475), white)
    .fill(box(0.18, 0.79, 0.82, 0.84, 0.01), hex('#ffe3d8'))
    .fill(box(0.62, 0.7, 0.72, 0.79, 0.01, -0.012), hex('#a63d40'))
    .fill(disc(0.64, 0.66, 0.05), hex('#3f7d58'))
    .fill(disc(0.7, 0.65, 0.045), hex('#58a077'));
}

function cassette(): Canvas {
  const picture = canvas('#6b4e71', '#3a2a4a')
    .fill(box(0.12, 0.27, 0.88, 0.75, 0.05), hex('#f4ead5'))
    .fill(box(0.18, 0.33, 0.82, 0.6, 0.03), hex('#e2725b'))
    .fill(box(0.18, 0.4, 0.82, 0.43), hex('#f4c95d'))
    .fill(box(0.3, 0.44, 0.7, 0.56, 0.06), hex('#2b2033'));
  for (const x of [0.38, 0.62]) picture.fill(disc(x, 0.5, 0.045), white).fill(disc(x, 0.5, 0.018), hex('#2b2033'));
  return picture.fill(box(0.28, 0.66, 0.72, 0.75, 0.01, 0.03), hex('#cdbfa3'));
}

function shelf(): Canvas {
  const picture = canvas('#d7e3dc', '#a9c2b5');
  for (const y of [0.34, 0.6, 0.86]) picture.fill(box(0.1, y, 0.9, y + 0.03, 0.005), hex('#6d4c33'));
  return picture.fill(box(0.62, 0.43, 0.67, 0.6, 0.005), hex('#b5452c'));
}

function morningWalk(): Canvas {
  return canvas('#f9d5d3', '#fdf3e7')
    .fill(disc(0.5, 0.42, 0.2), hex('#e4572e'))
    .fill(wave(0.56, 0.06, 0.8, 0.55), hex('#c9b8c8'))
    .fill(wave(0.68, 0.045, 1.1, 0.1), hex('#9d8aa5'))
    .fill(wave(0.82, 0.03, 0.7, 0.4), hex('#5f506b'))
    .fill(stroke(0.42, 1, 0.55, 0.85, 0.035), hex('#fdf3e7'), 0.9);
}

const spectrum = [
  '#1b998b',
  '#e07a5f',
  '#3d5a80',
  '#c05299',
  '#6a994e',
  '#bc6c25',
  '#5e60ce',
  '#0081a7',
  '#9b2226',
  '#457b9d',
];
/** Rings around a microphone. Each recording has its own colour. */
function rings(index: number): Canvas {
  const colour: Colour = blend(hex(spectrum[index % spectrum.length]!), white, index < spectrum.length ? 0 : 0.3);
  const picture = new Canvas(SIZE, blend(colour, white, 0.18), blend(colour, hex('#000000'), 0.35));
  const [x, y] = [0.3 + ((index * 0.17) % 0.4), 0.35 + ((index * 0.23) % 0.3)];
  for (let ring = 7; ring > 0; ring--) picture.fill(disc(x, y, ring * 0.1), white, 0.09);
  return picture.fill(disc(x, y, 0.045), white);
}

/** A waveform, for uploaded recordings. */
function voice(): Canvas {
  const picture = canvas('#33415c', '#5c677d');
  for (let bar = 0; bar < 13; bar++) {
    const height = 0.06 + 0.2 * Math.abs(Math.sin(bar * 1.7) * Math.cos(bar * 0.6));
    picture.fill(box(0.14 + bar * 0.057, 0.5 - height, 0.17 + bar * 0.057, 0.5 + height, 0.015), hex('#f5cb5c'));
  }
  return picture;
}

const pictures: Record<number, (variant: CoverVariant) => Canvas> = {
  11: harbour,
  12: kitchen,
  13: nightTrain,
  14: paper,
  15: openWindow,
  16: cassette,
  17: shelf,
  18: morningWalk,
  70: voice,
};

export const drawCover = (podcast: number, variant: CoverVariant): Canvas =>
  pictures[podcast]?.(variant) ?? rings(podcast - 31);
