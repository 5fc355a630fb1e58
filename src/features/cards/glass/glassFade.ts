/** How far a fade has come that runs between two scroll offsets. Reduced motion makes it a step at its middle. */
export function getFadeProgress(offset: number, start: number, end: number, reduceMotion: boolean): number {
  'worklet';
  const progress = Math.min(1, Math.max(0, (offset - start) / (end - start)));
  return reduceMotion ? (progress > 0.5 ? 1 : 0) : progress;
}

/** The glass of a dock begins shortly before the dock comes to rest and is full shortly after. */
export function getDockFadeProgress(offset: number, titleBlockHeight: number, reduceMotion: boolean): number {
  'worklet';
  const start = Math.max(0, titleBlockHeight - 16);
  return getFadeProgress(offset, start, Math.max(start + 12, titleBlockHeight + 4), reduceMotion);
}
