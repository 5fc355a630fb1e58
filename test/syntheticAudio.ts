import type { WaveformSample } from '@/playback/waveform/waveformSample';
import { createRandom } from './random';

// Sound for tests and measurements: bursts of noise as long and as uneven as syllables. Tones would match everywhere.

const RATE = 1000;
const SAMPLES_PER_POINT = RATE / 10;

/** Another seed speaks another text. */
export function synthesizeSpeech(seconds: number, seed: number): Float32Array {
  const random = createRandom(seed);
  const audio = new Float32Array(Math.round(seconds * RATE));
  let at = 0;
  while (at < audio.length) {
    const length = Math.round((0.06 + 0.34 * random()) * RATE);
    const loudness = 0.1 + 0.9 * random() ** 2;
    for (let i = 0; i < length && at + i < audio.length; i++) {
      const swell = (4 * i * (length - i)) / length ** 2;
      audio[at + i] = loudness * swell * (2 * random() - 1);
    }
    const pause = random() < 0.1 ? 0.8 * random() : 0.15 * random();
    at += length + Math.round(pause * RATE);
  }
  return audio;
}

export function joinAudio(...parts: Float32Array[]): Float32Array {
  const audio = new Float32Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    audio.set(part, at);
    at += part.length;
  }
  return audio;
}

export function cutAudio(audio: Float32Array, from: number, to = Infinity): Float32Array {
  return audio.subarray(Math.round(from * RATE), Math.min(audio.length, Math.round(to * RATE)));
}

/** What another encoder makes of it: a little silence in front, another loudness and its own noise. */
export function encodeAgain(audio: Float32Array, seed = 99): Float32Array {
  const random = createRandom(seed);
  const encoded = joinAudio(new Float32Array(Math.round(0.05 * RATE)), audio);
  return encoded.map((value) => 0.8 * value + 0.03 * (2 * random() - 1));
}

export function getWaveform(audio: Float32Array): WaveformSample[] {
  const points: WaveformSample[] = [];
  for (let from = 0; from + SAMPLES_PER_POINT <= audio.length; from += SAMPLES_PER_POINT) {
    let high = 0;
    let low = 0;
    for (let i = from; i < from + SAMPLES_PER_POINT; i++) {
      const value = audio[i]!;
      if (value > high) high = value;
      if (value < low) low = value;
    }
    points.push([Math.round(127 * high), Math.round(127 * low)]);
  }
  return points;
}
