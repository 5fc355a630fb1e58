import type { SlicedWork } from '@/core/slices';
import { throwIfCancelled } from './cancellation';
import {
  move,
  refineDiffEnd,
  refineDiffStart,
  type BothSides,
  type Difference,
  type Position,
} from './differenceEdges';
import { findNextReanchor } from './findNextReanchor';
import { settleInsertion } from './settleInsertion';
import { bestFineMatch } from './windowMatch';

const WALK_STEP_SAMPLES = 10;
const MATCH_WINDOW_SAMPLES = 30;
const MAX_LEADING_SILENCE_SAMPLES = 150;
/**
 * A window that doesn't match is ignored if the sound matches again this many steps later. It is a glitch, not an ad.
 */
const LOOKAHEAD_STEPS = [1, 3];
/**
 * The times of two encodings can drift apart by a tenth of a second. After so many equal signs in a row, the walk
 * follows the drift.
 */
const DRIFT_STREAK = 3;
const MAX_TAIL_DRIFT_SAMPLES = 2;

/**
 * Walks along both sides while they match. Where they stop matching, a search on both sides finds the next place where
 * they match again. What lies between is a difference. `gapLimit` is the longest one, in positions.
 */
export function* findDifferences(
  sides: BothSides,
  gapLimit: number,
  { onProgress, signal }: { onProgress?: (percent: number) => void; signal?: AbortSignal },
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
  /** Some windows have matched. Only after that can a difference begin. */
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

  // If one side is longer at the end, the rest is a difference, too.
  const playingRest = end.playing - at.playing;
  const transcribedRest = end.transcribed - at.transcribed;
  if (Math.abs(playingRest - transcribedRest) > MAX_TAIL_DRIFT_SAMPLES) {
    differences.push({ start: move(at, Math.min(playingRest, transcribedRest)), end });
  }
  return differences;
}
