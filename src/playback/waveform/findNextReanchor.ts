import type { SlicedWork } from '@/core/slices';
import { throwIfCancelled } from './cancellation';
import type { BothSides, Position } from './differenceEdges';
import { COARSE_FACTOR, COARSE_WINDOW, coarseWindowStats } from './envelopeSeries';
import { bestFineMatch, findBestStart } from './windowMatch';

/** Widening rings around the difference, in coarse values: 90 s, 3, 6, 10 and 20 minutes. Most ads end in the first. */
const SEARCH_RADII = [180, 360, 720, 1200, 2400];
const COARSE_TRANSCRIBED_STEP = 8;
const COARSE_SILENCE_STD = 2.5;
const COARSE_CORRELATION = 0.78;

/**
 * Finds the place where both sides match again after a difference that begins at `start`. Null if there is none within
 * `gapLimit` positions. Of several, the nearest that passes the fine check is taken.
 */
export function* findNextReanchor(
  sides: BothSides,
  start: Position,
  gapLimit: number,
  signal: AbortSignal | undefined,
): SlicedWork<Position | null> {
  const { playing, transcribed } = sides;
  const firstPlaying = Math.ceil(start.playing / COARSE_FACTOR);
  const firstTranscribed = Math.ceil(start.transcribed / COARSE_FACTOR);
  const reach = Math.ceil(gapLimit / COARSE_FACTOR);
  const lastPlaying = Math.min(playing.coarse.length - COARSE_WINDOW, firstPlaying + reach);
  const lastTranscribed = Math.min(transcribed.coarse.length - COARSE_WINDOW, firstTranscribed + reach);

  let searched = -1;
  for (const ring of SEARCH_RADII) {
    const radius = Math.min(reach, ring);
    if (radius <= searched) break;
    const playingEnd = Math.min(lastPlaying, firstPlaying + radius);
    const transcribedEnd = Math.min(lastTranscribed, firstTranscribed + radius);
    for (let at = firstTranscribed; at <= transcribedEnd; at += COARSE_TRANSCRIBED_STEP) {
      throwIfCancelled(signal);
      yield;
      const window = centreWindow(sides.transcribed, at);
      if (!window) continue;
      const wasSearched = at - firstTranscribed <= searched;
      for (let other = firstPlaying + (wasSearched ? searched + 1 : 0); other <= playingEnd; other++) {
        if (other === firstPlaying && at === firstTranscribed) continue;
        if (correlate(playing, other, window) < COARSE_CORRELATION) continue;
        const candidate = { playing: other * COARSE_FACTOR, transcribed: at * COARSE_FACTOR };
        const reanchor = verifyFineReanchor(sides, candidate, start);
        if (reanchor) return reanchor;
        yield;
      }
    }
    searched = radius;
  }
  return null;
}

type CentredWindow = { values: Float64Array; std: number };

/** The transcribed window around its mean, so that each comparison is one sum; null when it is silent. */
function centreWindow(series: BothSides['transcribed'], start: number): CentredWindow | null {
  const { mean, std } = coarseWindowStats(series, start);
  if (std < COARSE_SILENCE_STD) return null;
  return {
    values: Float64Array.from(series.coarse.subarray(start, start + COARSE_WINDOW), (value) => value - mean),
    std,
  };
}

function correlate(series: BothSides['playing'], start: number, window: CentredWindow): number {
  const { mean, std } = coarseWindowStats(series, start);
  if (std < COARSE_SILENCE_STD) return -1;
  let covariance = 0;
  for (let i = 0; i < COARSE_WINDOW; i++) covariance += (series.coarse[start + i]! - mean) * window.values[i]!;
  return covariance / (COARSE_WINDOW * std * window.std);
}

const VERIFY_WINDOW_SAMPLES = 50;
const MIN_WINDOW_SAMPLES = 10;
const MAX_RAW_WINDOW_SAMPLES = 120;
const VERIFY_CORRELATION = 0.74;
/** Above this similarity a match needs no further check. */
const CERTAIN_CORRELATION = 0.84;

/** Coarse windows can match by chance. This check finds the exact tenth of a second, or refuses the candidate. */
function verifyFineReanchor(sides: BothSides, candidate: Position, start: Position): Position | null {
  const { playing, transcribed } = sides;
  const at = candidate.transcribed;
  const length = Math.min(VERIFY_WINDOW_SAMPLES, playing.fine.length - candidate.playing, transcribed.fine.length - at);
  if (length < MIN_WINDOW_SAMPLES) return null;
  const earliest = start.playing;
  const fine = findBestStart(playing.fine, candidate.playing, transcribed.fine, at, length, { reach: 8, earliest });
  if (!fine || fine.corr < VERIFY_CORRELATION) return null;

  const reanchor = { playing: fine.start, transcribed: at };
  const rawLength = Math.min(MAX_RAW_WINDOW_SAMPLES, playing.raw.length - fine.start, transcribed.raw.length - at);
  if (rawLength >= VERIFY_WINDOW_SAMPLES) {
    const raw = findBestStart(playing.raw, fine.start, transcribed.raw, at, rawLength, { reach: 5, earliest });
    if (raw && raw.corr >= VERIFY_CORRELATION) reanchor.playing = raw.start;
  }
  return holdsAtCheckpoints(sides, reanchor, start, fine.corr) ? reanchor : null;
}

/** Distances after the new match at which both sides must still match. The farther the match, the more are checked. */
const VERIFY_CHECKPOINTS = [60, 140];
const FAR_VERIFY_CHECKPOINTS = [60, 140, 280];
const FAR_REANCHOR_SAMPLES = 1800;
const CHECKPOINT_WINDOW_SAMPLES = 30;
const CHECKPOINT_CORRELATION = 0.68;
const MAX_TAIL_DIFFERENCE_SAMPLES = 2400;

function holdsAtCheckpoints({ playing, transcribed }: BothSides, reanchor: Position, start: Position, corr: number) {
  const playingRest = playing.fine.length - reanchor.playing;
  const transcribedRest = transcribed.fine.length - reanchor.transcribed;
  const distance = Math.max(reanchor.playing - start.playing, reanchor.transcribed - start.transcribed);
  const isFar = distance > FAR_REANCHOR_SAMPLES;
  const checkpoints = isFar ? FAR_VERIFY_CHECKPOINTS : VERIFY_CHECKPOINTS;

  let tested = 0;
  for (const ahead of checkpoints) {
    const length = Math.min(CHECKPOINT_WINDOW_SAMPLES, playingRest - ahead, transcribedRest - ahead);
    if (length < MIN_WINDOW_SAMPLES) continue;
    const [at, other] = [reanchor.playing + ahead, reanchor.transcribed + ahead];
    const match = bestFineMatch(playing.fine, at, transcribed.fine, other, length);
    if (match.bothSilent) continue;
    if (match.corr < CHECKPOINT_CORRELATION) return false;
    tested++;
  }
  if (isFar && tested < 2) return false;
  const isTailPlausible = Math.abs(playingRest - transcribedRest) <= MAX_TAIL_DIFFERENCE_SAMPLES;
  if (tested < checkpoints.length && !isTailPlausible) return false;
  return tested > 0 || corr >= CERTAIN_CORRELATION;
}
