import { spacing } from '@/ui/theme';

const POINTS_PER_SECOND = 28;
const PAUSE_MS = 1200;

/** One round of a scrolling title: a pause, then a move by its width and the gap after it. */
export function getMarqueeRun(textWidth: number) {
  const distance = textWidth + spacing.lg;
  return { distance, duration: Math.max(PAUSE_MS, (distance / POINTS_PER_SECOND) * 1000), pause: PAUSE_MS };
}
