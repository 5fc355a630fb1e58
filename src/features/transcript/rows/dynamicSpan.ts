import type { DAIAlignment } from '@/core/content/timeMapping';
import type { TranscriptDynamicItem } from '@/core/content/transcriptItems';

/** When an inserted ad is heard, in playing seconds. */
export function getDynamicSpan(
  { seconds, endSeconds }: TranscriptDynamicItem,
  alignment: DAIAlignment | null,
  manualOffset: number,
): { start: number; end: number } {
  const ratio = alignment?.type === 'DAI' ? (alignment.dnmRatio ?? 1) : 1;
  const start = Math.max(0, (seconds + manualOffset) * ratio);
  return { start, end: Math.max(start, (endSeconds + manualOffset) * ratio) };
}
