/*
 * Compares the two sides of a difference by length first. Longer stretches are then cut into
 * consecutive windows, and the average likeness of these decides.
 */
import type { BothSides, Difference } from './differenceEdges';
import { computeZncc } from './windowMatch';

const LENGTH_TOLERANCE_SAMPLES = 5;
const MIN_CONTENT_CHECK_SAMPLES = 100;
const SAME_CONTENT_CORRELATION = 0.35;
const TEST_WINDOW_SAMPLES = 30;
const TEST_MARGIN_SAMPLES = 10;
const MAX_SHIFT = 2;

/**
 * Noise on one side can look like a difference. If both sides are equally long, and short or still similar, the content
 * is the same.
 */
export function isSameContent(sides: BothSides, { start, end }: Difference): boolean {
  const playingLength = end.playing - start.playing;
  const transcribedLength = end.transcribed - start.transcribed;
  if (Math.abs(playingLength - transcribedLength) > LENGTH_TOLERANCE_SAMPLES) return false;
  const length = Math.min(playingLength, transcribedLength);
  if (length < MIN_CONTENT_CHECK_SAMPLES) return true;

  let sum = 0;
  let count = 0;
  // A length of 100 gives two windows, at 10 and 40; the next, at 70, would end past 90. So
  // `count` is never 0 in the division below.
  for (
    let ahead = TEST_MARGIN_SAMPLES;
    ahead + TEST_WINDOW_SAMPLES <= length - TEST_MARGIN_SAMPLES;
    ahead += TEST_WINDOW_SAMPLES
  ) {
    sum += getLikeness(sides, start.playing + ahead, start.transcribed + ahead);
    count++;
  }
  return sum / count >= SAME_CONTENT_CORRELATION;
}

/**
 * The playing window may sit up to two samples off. Silence on both sides counts as full likeness
 * and ends the search; silence on one side, or a negative correlation, leaves 0.
 */
function getLikeness({ playing, transcribed }: BothSides, playingAt: number, transcribedAt: number): number {
  let best = 0;
  for (let shift = -MAX_SHIFT; shift <= MAX_SHIFT; shift++) {
    const comparison = computeZncc(playing.raw, playingAt + shift, transcribed.raw, transcribedAt, TEST_WINDOW_SAMPLES);
    if (comparison.kind === 'both-silent') return 1;
    if (comparison.kind === 'active') best = Math.max(best, comparison.corr);
  }
  return best;
}
