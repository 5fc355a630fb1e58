import type { DAIAlignment } from '@/core/content/timeMapping';

const MAX_DURATION_DIFFERENCE_SECONDS = 0.1;

/** A file of exactly the transcribed one's size has the same audio; at most its length is reported otherwise. */
export function buildExactSizeMatchAlignment(playingDuration: number, transcribedDuration: number): DAIAlignment {
  const differs = Math.abs(playingDuration - transcribedDuration) > MAX_DURATION_DIFFERENCE_SECONDS;
  return playingDuration > 0 && differs
    ? { type: 'DNM', version: 'v1', result: { playingDuration, transcribedDuration } }
    : { type: 'DAI', version: 'v1', result: [] };
}
