/** The chapter that a finger on the seek bar points at; -1 without a finger or chapters. */
export function findPreviewedChapter(starts: readonly number[], previewTime: number | null): number {
  'worklet';
  if (previewTime === null || starts.length === 0) return -1;
  let index = 0;
  while (index + 1 < starts.length && starts[index + 1]! <= previewTime) index++;
  return index;
}
