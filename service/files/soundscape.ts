/** Samples a second. The reference waveforms need a multiple of ten. */
export const SAMPLE_RATE = 12_000;

/** A recording as a function: the sound at any time, from -1 to 1. Nothing is stored. */
export type Sound = (sample: number) => number;

/** A random number from 0 to 1. The same seed and position always give the same number. */
export function noise(seed: number, at: number): number {
  let value = Math.imul(at ^ Math.imul(seed, 0x9e3779b1), 0x85ebca6b);
  value = Math.imul(value ^ (value >>> 13), 0xc2b2ae35);
  return ((value ^ (value >>> 16)) >>> 0) / 0x100000000;
}

const LOOP_SECONDS = 24;
const PENTATONIC = [0, 2, 4, 7, 9, 12, 14, 16];
const loops = new Map<number, Float32Array>();

/** Slow waves with a few bell notes, pleasant to hear while trying the player. */
export function calmSound(seed: number): Sound {
  const loop = loops.get(seed) ?? createLoop(seed);
  loops.set(seed, loop);
  return (sample) => loop[sample % loop.length]!;
}

function createLoop(seed: number): Float32Array {
  const length = LOOP_SECONDS * SAMPLE_RATE;
  const loop = new Float32Array(length);
  let smooth = 0;
  for (let at = 0; at < length; at++) {
    smooth += (noise(seed, at) * 2 - 1 - smooth) * 0.12;
    loop[at] = smooth * (0.08 + 0.5 * Math.sin((at / length) * Math.PI * 3) ** 2);
  }
  const root = 196 * 2 ** ((seed % 7) / 12);
  for (let note = 0; note < 14; note++) {
    const pitch = root * 2 ** (PENTATONIC[Math.floor(noise(seed + 1, note) * PENTATONIC.length)]! / 12);
    const start = Math.floor(((note + noise(seed + 2, note) * 0.6) / 14) * length);
    const step = (pitch * Math.PI * 2) / SAMPLE_RATE;
    for (let at = 0; at < SAMPLE_RATE * 3; at++) {
      const strength = 0.16 * Math.exp(-at / (SAMPLE_RATE * 0.8)) * Math.min(1, at / 60);
      // If a note is longer than the rest of the loop, it continues at the beginning. Otherwise the loop would click.
      const place = (start + at) % length;
      loop[place] = loop[place]! + strength * (Math.sin(step * at) + 0.3 * Math.sin(step * at * 2));
    }
  }
  return loop;
}

const WINDOW = SAMPLE_RATE / 10;
/** The volume of each tenth of a second, from 0.05 to 0.85. */
export const burstLoudness = (seed: number, window: number) => {
  const syllable = noise(seed, Math.floor(window / 3));
  return 0.05 + 0.8 * syllable * (0.4 + 0.6 * noise(seed + 1, window));
};
/** Bursts that never repeat, like speech. Only such a recording can be aligned with its reference. */
export const burstSound =
  (seed: number): Sound =>
  (sample) =>
    burstLoudness(seed, Math.floor(sample / WINDOW)) * (noise(seed + 2, sample) * 2 - 1);
