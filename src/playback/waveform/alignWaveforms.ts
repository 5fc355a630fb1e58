import type { DAIAlignment, DAIBlock } from '@/core/content/timeMapping';
import { runInSlices, type SlicedWork } from '@/core/slices';
import type { Difference, Position } from './differenceEdges';
import { buildEnvelopeSeries } from './envelopeSeries';
import { findDifferences } from './findDifferences';
import { isSameContent } from './sameContent';
import { buildExactSizeMatchAlignment } from './sizeMatch';
import { WAVEFORM_SAMPLE_SCALE, type WaveformSample } from './waveformSample';

export type WaveformAlignmentInput = {
  playing: readonly WaveformSample[];
  transcribed: readonly WaveformSample[];
  playingBytes: number;
  transcribedBytes: number;
  playingDuration?: number;
  transcribedDuration: number;
  signal?: AbortSignal;
  /** Called with numbers from 20 to 95. */
  onProgress?: (percent: number) => void;
};

/**
 * Finds where the audio that plays differs from the audio that was transcribed: ads inserted, removed or replaced.
 *
 * Both have ten points a second, so that times compare as they are, whatever the bit rate of either file. Two hours of
 * audio can take a phone seconds: the work runs in slices.
 */
export function alignWaveforms(input: WaveformAlignmentInput): Promise<DAIAlignment> {
  return runInSlices(align(input));
}

const MIN_BLOCK_LIMIT_SECONDS = 180;
const MAX_BLOCK_SECONDS = 1200;

function* align(input: WaveformAlignmentInput): SlicedWork<DAIAlignment> {
  const playingDuration = getDuration(input.playingDuration, input.playing);
  const transcribedDuration = getDuration(input.transcribedDuration, input.transcribed);
  if (input.playingBytes > 0 && input.playingBytes === input.transcribedBytes) {
    return buildExactSizeMatchAlignment(playingDuration, transcribedDuration);
  }
  input.onProgress?.(20);
  const sides = {
    playing: yield* buildEnvelopeSeries(input.playing),
    transcribed: yield* buildEnvelopeSeries(input.transcribed),
  };
  const blockLimit = Math.min(Math.max(transcribedDuration / 2, MIN_BLOCK_LIMIT_SECONDS), MAX_BLOCK_SECONDS);
  const differences = yield* findDifferences(sides, Math.round(blockLimit * WAVEFORM_SAMPLE_SCALE), input);
  const result: DAIBlock[] = [];
  for (const difference of differences) {
    yield;
    if (!isSameContent(sides, difference)) result.push(toBlock(difference));
  }
  input.onProgress?.(95);
  return { type: 'DAI', version: 'v1', result };
}

function getDuration(known: number | undefined, samples: readonly WaveformSample[]): number {
  return known && known > 0 ? known : samples.length / WAVEFORM_SAMPLE_SCALE;
}

function toBlock({ start, end }: Difference): DAIBlock {
  const toRange = (side: keyof Position) => ({
    startTime: start[side] / WAVEFORM_SAMPLE_SCALE,
    endTime: end[side] / WAVEFORM_SAMPLE_SCALE,
  });
  return { playing: toRange('playing'), transcribed: toRange('transcribed') };
}
