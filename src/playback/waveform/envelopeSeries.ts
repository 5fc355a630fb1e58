import type { SlicedWork } from '@/core/slices';
import type { WaveformSample } from './waveformSample';

/** The loudness of one side of the comparison. A position is an index into `raw` and `fine`: a tenth of a second. */
export type EnvelopeSeries = {
  raw: Float32Array;
  /** Smoothed over the neighbours, so that an offset of a few hundredths doesn't matter. */
  fine: Float32Array;
  /** One value for `COARSE_FACTOR` positions: half a second. */
  coarse: Float32Array;
  /** Running sums of the coarse values and of their squares: any window's mean and deviation in two subtractions. */
  coarsePrefixSum: Float64Array;
  coarsePrefixSq: Float64Array;
};

export const COARSE_FACTOR = 5;
/** Coarse values of a window of the far search: 8 seconds. */
export const COARSE_WINDOW = 16;

const POINTS_PER_STEP = 4096;

export function* buildEnvelopeSeries(samples: readonly WaveformSample[]): SlicedWork<EnvelopeSeries> {
  const raw = new Float32Array(samples.length);
  for (let i = 0; i < raw.length; i++) {
    raw[i] = samples[i]![0] - samples[i]![1];
    if (i % POINTS_PER_STEP === 0) yield;
  }

  const fine = new Float32Array(raw.length);
  const last = raw.length - 1;
  for (let i = 0; i <= last; i++) {
    fine[i] = 0.25 * raw[Math.max(0, i - 1)]! + 0.5 * raw[i]! + 0.25 * raw[Math.min(last, i + 1)]!;
    if (i % POINTS_PER_STEP === 0) yield;
  }

  const coarse = new Float32Array(Math.floor(raw.length / COARSE_FACTOR));
  const coarsePrefixSum = new Float64Array(coarse.length + 1);
  const coarsePrefixSq = new Float64Array(coarse.length + 1);
  for (let j = 0; j < coarse.length; j++) {
    let sum = 0;
    for (let i = j * COARSE_FACTOR; i < (j + 1) * COARSE_FACTOR; i++) sum += raw[i]!;
    const mean = sum / COARSE_FACTOR;
    coarse[j] = mean;
    coarsePrefixSum[j + 1] = coarsePrefixSum[j]! + mean;
    coarsePrefixSq[j + 1] = coarsePrefixSq[j]! + mean * mean;
    if (j % POINTS_PER_STEP === 0) yield;
  }
  return { raw, fine, coarse, coarsePrefixSum, coarsePrefixSq };
}

/** Mean and standard deviation of the window that begins at a coarse position. */
export function coarseWindowStats({ coarsePrefixSum: sums, coarsePrefixSq: squares }: EnvelopeSeries, start: number) {
  const end = start + COARSE_WINDOW;
  const mean = (sums[end]! - sums[start]!) / COARSE_WINDOW;
  const variance = (squares[end]! - squares[start]!) / COARSE_WINDOW - mean * mean;
  return { mean, std: variance > 0 ? Math.sqrt(variance) : 0 };
}
