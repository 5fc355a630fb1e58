import type { DAIAlignment, DAIBlock } from '@/core/content/timeMapping';
import { runInSlices, type SlicedWork } from '@/core/slices';
import { throwIfCancelled } from './cancellation';
import {
  move,
  refineDiffEnd,
  refineDiffStart,
  type BothSides,
  type Difference,
  type Position,
} from './differenceEdges';
import { buildEnvelopeSeries } from './envelopeSeries';
import { findNextReanchor } from './findNextReanchor';
import { settleInsertion } from './settleInsertion';
import { buildExactSizeMatchAlignment } from './sizeMatch';
import { isSameContent } from './sameContent';
import { bestFineMatch } from './windowMatch';
import { WAVEFORM_SAMPLE_SCALE, type WaveformSample } from './waveformSample';

export type WaveformAlignmentInput = {
  playing: readonly WaveformSample[];
  transcribed: readonly WaveformSample[];
  playingBytes: number;
  transcribedBytes: number;
  playingDuration?: number;
  transcribedDuration: number;
  signal?: AbortSignal;
  /** Hears numbers from 20 to 95. */
  onProgress?: (percent: number) => void;
};

/**
 * Finds where the audio that plays differs from the audio that was transcribed: ads inserted, removed or replaced.
 *
 * Both waveforms are walked in step as long as they match. Where they stop matching, a search ahead on both sides
 * finds where they match again, and what lies between becomes a block. Two hours of audio can take seconds, so the
 * work runs in slices.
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

const WALK_STEP_SAMPLES = 10;
const MATCH_WINDOW_SAMPLES = 30;
const MAX_LEADING_SILENCE_SAMPLES = 150;
/** A window that doesn't match is forgiven when the sound matches again this many steps ahead: a glitch is no ad. */
const LOOKAHEAD_STEPS = [1, 3];
/** The clocks of two encoders part by a tenth of a second now and then; so many equal signs in a row make it sure. */
const DRIFT_STREAK = 3;
const MAX_TAIL_DRIFT_SAMPLES = 2;

function* findDifferences(
  sides: BothSides,
  gapLimit: number,
  { onProgress, signal }: WaveformAlignmentInput,
): SlicedWork<Difference[]> {
  const { playing, transcribed } = sides;
  const end = { playing: playing.fine.length, transcribed: transcribed.fine.length };
  const hasWindow = (at: Position) =>
    at.playing + MATCH_WINDOW_SAMPLES <= end.playing && at.transcribed + MATCH_WINDOW_SAMPLES <= end.transcribed;
  const compare = (at: Position) =>
    bestFineMatch(playing.fine, at.playing, transcribed.fine, at.transcribed, MATCH_WINDOW_SAMPLES);

  const differences: Difference[] = [];
  let at: Position = { playing: 0, transcribed: 0 };
  while (hasWindow(at) && at.playing < MAX_LEADING_SILENCE_SAMPLES && compare(at).bothSilent) {
    at = move(at, WALK_STEP_SAMPLES);
  }

  let lastEnd: Position = { playing: 0, transcribed: 0 };
  /** Something has matched, so that a mismatch has a beginning to look for. */
  let isAnchored = false;
  let drift = { offset: 0, count: 0 };
  while (hasWindow(at)) {
    throwIfCancelled(signal);
    yield;
    onProgress?.(20 + Math.min(75, Math.round((at.playing / end.playing) * 75)));

    const match = compare(at);
    if (match.matched) {
      if (!match.bothSilent) {
        isAnchored = true;
        drift = { offset: match.offset, count: match.offset === drift.offset ? drift.count + 1 : 1 };
        if (drift.offset !== 0 && drift.count === DRIFT_STREAK) {
          at = { ...at, playing: Math.max(lastEnd.playing, at.playing + drift.offset) };
          drift = { offset: 0, count: 0 };
        }
      }
      at = move(at, WALK_STEP_SAMPLES);
      continue;
    }

    drift = { offset: 0, count: 0 };
    const ahead = LOOKAHEAD_STEPS.map((steps) => move(at, steps * WALK_STEP_SAMPLES));
    const matchAhead = isAnchored && ahead.find((position) => hasWindow(position) && compare(position).matched);
    if (matchAhead) {
      at = move(matchAhead, WALK_STEP_SAMPLES);
      continue;
    }

    const isRightAfterBlock = at.playing === lastEnd.playing && at.transcribed === lastEnd.transcribed;
    const start = isAnchored && !isRightAfterBlock ? refineDiffStart(sides, at, lastEnd) : at;
    const reanchor = yield* findNextReanchor(sides, start, gapLimit, signal);
    if (!reanchor) {
      if (end.playing - start.playing > gapLimit || end.transcribed - start.transcribed > gapLimit) {
        throw new Error('Detecting block duration too long');
      }
      return [...differences, { start, end }];
    }
    const found = { start, end: yield* refineDiffEnd(sides, reanchor, start) };
    const difference = settleInsertion(sides, found, { previousEnd: lastEnd, reanchor });
    differences.push(difference);
    lastEnd = difference.end;
    isAnchored = true;
    at = {
      playing: Math.min(end.playing, reanchor.playing + WALK_STEP_SAMPLES),
      transcribed: Math.min(end.transcribed, reanchor.transcribed + WALK_STEP_SAMPLES),
    };
  }

  // What one side has left over at its end is a difference as well.
  const playingRest = end.playing - at.playing;
  const transcribedRest = end.transcribed - at.transcribed;
  if (Math.abs(playingRest - transcribedRest) > MAX_TAIL_DRIFT_SAMPLES) {
    differences.push({ start: move(at, Math.min(playingRest, transcribedRest)), end });
  }
  return differences;
}
