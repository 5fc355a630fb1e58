import type { SlicedWork } from '@/core/slices';
import type { EnvelopeSeries } from './envelopeSeries';
import { bestFineMatch } from './windowMatch';

/** One moment on both sides, in positions. */
export type Position = { playing: number; transcribed: number };
/** A stretch between two matching parts: what each side has there. */
export type Difference = { start: Position; end: Position };
export type BothSides = { playing: EnvelopeSeries; transcribed: EnvelopeSeries };

const EDGE_WINDOW_SAMPLES = 10;
const EDGE_CORRELATION = 0.65;
const MAX_BACK_OFF = 20;
const MAX_LOOK_AHEAD = 40;
/** Half a window: where a window stops matching, the difference begins in its middle. */
const HALF_EDGE_WINDOW = 5;
const MAX_MISSES = 3;

function isAlike({ playing, transcribed }: BothSides, at: Position): boolean {
  const match = bestFineMatch(playing.fine, at.playing, transcribed.fine, at.transcribed, EDGE_WINDOW_SAMPLES);
  return match.bothSilent || match.corr >= EDGE_CORRELATION;
}

export function move({ playing, transcribed }: Position, by: number): Position {
  return { playing: playing + by, transcribed: transcribed + by };
}

/** The walk finds a difference some seconds too late or too early. This finds where it really begins. */
export function refineDiffStart(sides: BothSides, mismatch: Position, previousEnd: Position): Position {
  const playingEnd = sides.playing.fine.length;
  const transcribedEnd = sides.transcribed.fine.length;
  const backOff = Math.min(
    MAX_BACK_OFF,
    mismatch.playing - previousEnd.playing,
    mismatch.transcribed - previousEnd.transcribed,
  );
  let lastGood = move(mismatch, -backOff);
  for (let step = 0; step <= backOff + MAX_LOOK_AHEAD; step++) {
    const at = move(mismatch, step - backOff);
    if (at.playing > playingEnd - EDGE_WINDOW_SAMPLES || at.transcribed > transcribedEnd - EDGE_WINDOW_SAMPLES) break;
    if (isAlike(sides, at)) {
      lastGood = at;
    } else if (step >= backOff) {
      return {
        playing: Math.min(playingEnd, lastGood.playing + HALF_EDGE_WINDOW),
        transcribed: Math.min(transcribedEnd, lastGood.transcribed + HALF_EDGE_WINDOW),
      };
    }
  }
  return {
    playing: Math.max(previousEnd.playing, mismatch.playing),
    transcribed: Math.max(previousEnd.transcribed, mismatch.transcribed),
  };
}

/** Both sides match again at `reanchor`, and often somewhat earlier. This walks back to the first match. */
export function* refineDiffEnd(sides: BothSides, reanchor: Position, start: Position): SlicedWork<Position> {
  let at = reanchor;
  let misses = 0;
  while (at.playing > start.playing && at.transcribed > start.transcribed) {
    at = move(at, -1);
    misses = isAlike(sides, at) ? 0 : misses + 1;
    if (misses === MAX_MISSES) {
      return {
        playing: Math.max(start.playing, at.playing + MAX_MISSES),
        transcribed: Math.max(start.transcribed, at.transcribed + MAX_MISSES),
      };
    }
    if (at.playing % 64 === 0) yield;
  }
  return at;
}
