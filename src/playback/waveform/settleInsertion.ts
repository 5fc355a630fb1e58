import { move, type BothSides, type Difference, type Position } from './differenceEdges';
import { bestFineMatch } from './windowMatch';

const WINDOW_SAMPLES = 16;
const REACH_SAMPLES = 80;
/** If both sides have more than this, something was replaced. Then the edges are left as they are. */
const MAX_SHARED_SAMPLES = 20;

/**
 * The first seconds of an ad may sound like the show. Then its edges are found too late. For something that was only
 * inserted or only removed, the true edge can be found: before it, both sides match without the gap; after it, they
 * match across the gap. This moves both edges there.
 */
export function settleInsertion(
  sides: BothSides,
  { start, end }: Difference,
  /** Nothing before the end of the last difference, and nothing behind the place where both sides match again. */
  { previousEnd, reanchor }: { previousEnd: Position; reanchor: Position },
): Difference {
  const shared = Math.min(end.playing - start.playing, end.transcribed - start.transcribed);
  if (shared > MAX_SHARED_SAMPLES) return { start, end };
  const across = (at: Position) => ({
    playing: at.playing + end.playing - start.playing - shared,
    transcribed: at.transcribed + end.transcribed - start.transcribed - shared,
  });

  const roomBefore = Math.min(start.playing - previousEnd.playing, start.transcribed - previousEnd.transcribed);
  const roomBehind = Math.min(reanchor.playing - end.playing, reanchor.transcribed - end.transcribed) + shared;
  let best = start;
  let score = 0;
  let bestScore = -Infinity;
  for (let shift = -Math.min(roomBefore, REACH_SAMPLES); shift <= Math.min(roomBehind, REACH_SAMPLES); shift++) {
    const at = move(start, shift);
    // In silence all places match equally well. The one nearest to the found edge is kept.
    if (score > bestScore || (score === bestScore && shift <= 0)) {
      best = at;
      bestScore = score;
    }
    score += getLikeness(sides, at) - getLikeness(sides, across(at));
  }
  return { start: best, end: across(best) };
}

/** Around the position, from 0 to 1. */
function getLikeness({ playing, transcribed }: BothSides, at: Position): number {
  const [a, b] = [at.playing - WINDOW_SAMPLES / 2, at.transcribed - WINDOW_SAMPLES / 2];
  return Math.max(0, bestFineMatch(playing.raw, a, transcribed.raw, b, WINDOW_SAMPLES).corr);
}
