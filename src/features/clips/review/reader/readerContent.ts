import type { Clip } from '@/core/client/records/clips';

export type ReaderTab = 'summary' | 'content';

export type ReaderContent = ReturnType<typeof getReaderContent>;

/** The texts of a clip and which of them shows. */
export function getReaderContent(clip: Pick<Clip, 'content' | 'summary'> | null, preferredTab: ReaderTab) {
  const takeaways = clip?.summary?.takeaways?.filter((takeaway) => takeaway.trim()) ?? [];
  const paragraphs = (clip?.content?.trim() ?? '').split(/\r?\n/).filter((line) => line.trim());
  const hasBoth = takeaways.length > 0 && paragraphs.length > 0;
  const onlyTab: ReaderTab = takeaways.length > 0 ? 'summary' : 'content';
  return {
    takeaways,
    paragraphs,
    hasBoth,
    isEmpty: takeaways.length + paragraphs.length === 0,
    tab: hasBoth ? preferredTab : onlyTab,
  };
}
