/** Below this deviation a window holds no sound to compare by. */
const SILENCE_STD = 3;
const MATCH_CORRELATION = 0.62;

type WindowComparison =
  { kind: 'active'; /** From -1 to 1. */ corr: number } | { kind: 'both-silent' } | { kind: 'one-silent' };

const BOTH_SILENT: WindowComparison = { kind: 'both-silent' };
const ONE_SILENT: WindowComparison = { kind: 'one-silent' };
/** Lower than the result of every real window. */
const OUT_OF_RANGE: WindowComparison = { kind: 'active', corr: -1 };

/** How alike two windows are, whatever their loudness (the zero-mean normalised cross-correlation). */
export function computeZncc(
  a: Float32Array,
  aStart: number,
  b: Float32Array,
  bStart: number,
  length: number,
): WindowComparison {
  if (length <= 1 || aStart < 0 || bStart < 0 || aStart + length > a.length || bStart + length > b.length) {
    return OUT_OF_RANGE;
  }
  let sumA = 0;
  let sumB = 0;
  let squaresA = 0;
  let squaresB = 0;
  let products = 0;
  for (let i = 0; i < length; i++) {
    const valueA = a[aStart + i]!;
    const valueB = b[bStart + i]!;
    sumA += valueA;
    sumB += valueB;
    squaresA += valueA * valueA;
    squaresB += valueB * valueB;
    products += valueA * valueB;
  }
  const meanA = sumA / length;
  const meanB = sumB / length;
  const stdA = Math.sqrt(Math.max(0, squaresA / length - meanA * meanA));
  const stdB = Math.sqrt(Math.max(0, squaresB / length - meanB * meanB));
  if (stdA < SILENCE_STD && stdB < SILENCE_STD) return BOTH_SILENT;
  if (stdA < SILENCE_STD || stdB < SILENCE_STD) return ONE_SILENT;
  return { kind: 'active', corr: (products / length - meanA * meanB) / (stdA * stdB) };
}

type FineMatch = {
  matched: boolean;
  bothSilent: boolean;
  corr: number;
  /** How far the playing side has to move for it: -1, 0 or 1. */
  offset: number;
};

/** Compares a playing window, and those right beside it, with a transcribed one. */
export function bestFineMatch(
  playing: Float32Array,
  playingStart: number,
  transcribed: Float32Array,
  transcribedStart: number,
  length: number,
): FineMatch {
  let corr = -1;
  let offset = 0;
  let bothSilent = false;
  for (let shift = -1; shift <= 1; shift++) {
    const comparison = computeZncc(playing, playingStart + shift, transcribed, transcribedStart, length);
    if (comparison.kind === 'active' && comparison.corr > corr) {
      corr = comparison.corr;
      offset = shift;
    } else if (comparison.kind === 'both-silent' && shift === 0) {
      bothSilent = true;
    }
  }
  if (corr >= 0) return { matched: corr >= MATCH_CORRELATION, bothSilent: false, corr, offset };
  return bothSilent
    ? { matched: true, bothSilent: true, corr: 1, offset: 0 }
    : { matched: false, bothSilent: false, corr: -1, offset: 0 };
}

/** The start near `playingStart` whose window is most like the transcribed one; null when none has sound. */
export function findBestStart(
  playing: Float32Array,
  playingStart: number,
  transcribed: Float32Array,
  transcribedStart: number,
  length: number,
  { reach, earliest }: { reach: number; earliest: number },
): { start: number; corr: number } | null {
  let best: { start: number; corr: number } | null = null;
  for (let start = Math.max(earliest, playingStart - reach); start <= playingStart + reach; start++) {
    const comparison = computeZncc(playing, start, transcribed, transcribedStart, length);
    if (comparison.kind === 'active' && comparison.corr > (best?.corr ?? -1)) best = { start, corr: comparison.corr };
  }
  return best;
}
