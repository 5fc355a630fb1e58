import { PLAYBACK_RATE_MIN, PLAYBACK_RATE_STEP } from '@/playback/playbackRates';

// The speed ruler has one tick for every tenth. Its offset is how far it is drawn past the slowest.

/** Points between two ticks. */
export const TICK_GAP = 12;

const STEPS_PER_RATE = Math.round(1 / PLAYBACK_RATE_STEP);

export const getTickCount = (max: number) => getTickIndex(max) + 1;

export const getTickIndex = (rate: number) => Math.round((rate - PLAYBACK_RATE_MIN) * STEPS_PER_RATE);

export const getTickRate = (index: number) => Math.round(PLAYBACK_RATE_MIN * STEPS_PER_RATE + index) / STEPS_PER_RATE;

/** How long a fling goes on after the finger has left, in seconds. */
const FLING_PROJECTION_S = 0.12;

/** The tick on which a released ruler comes to rest. A finger that moves left, at a negative speed, makes it faster. */
export function settleRulerIndex(offset: number, velocityX: number, count: number): number {
  'worklet';
  const index = Math.round((offset - velocityX * FLING_PROJECTION_S) / TICK_GAP);
  return Math.min(Math.max(index, 0), count - 1);
}

/** Milliseconds for a way of so many points. */
export function settleDuration(distance: number): number {
  'worklet';
  return Math.min(480, 200 + 0.8 * Math.abs(distance));
}
