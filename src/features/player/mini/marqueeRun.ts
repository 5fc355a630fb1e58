import { spacing } from '@/ui/theme';

const POINTS_PER_SECOND = 28;
const PAUSE_MS = 1200;

/** One round of a title that passes by: a rest, then its own width and the gap behind it. */
export function getMarqueeRun(textWidth: number) {
  const distance = textWidth + spacing.lg;
  return { distance, duration: Math.max(PAUSE_MS, (distance / POINTS_PER_SECOND) * 1000), pause: PAUSE_MS };
}
