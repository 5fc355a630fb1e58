import type { SummaryChapter, SummaryChapterPart, SummaryHighlight } from './episodeSummary';
import { parseEpisodeTimestamp } from './timestamp';

/** One section of the chapter list. */
export type ChapterGroup = {
  chapters: { chapter: SummaryChapter; index: number }[];
  key: string;
  /** Null for the single group of an episode without parts. */
  partIndex: number | null;
  title: string | null;
};

export function getEpisodeChapterGroups(chapters: SummaryChapter[], parts: SummaryChapterPart[]): ChapterGroup[] {
  const all = chapters.map((chapter, index) => ({ chapter, index }));
  const groups = parts
    .map(({ start, end, title }, partIndex) => ({
      chapters: all.slice(start, end),
      key: `${partIndex}-${start}-${end}`,
      partIndex,
      title: title?.trim() || null,
    }))
    .filter((group) => group.chapters.length > 0);
  return groups.length > 0 ? groups : [{ chapters: all, key: 'all', partIndex: null, title: null }];
}

type TimedChapter = { index: number; seconds: number };

/** The chapters whose time can be read, earliest first. */
export function getTimedChapters(chapters: SummaryChapter[]): TimedChapter[] {
  return chapters
    .map(({ time }, index) => ({ index, seconds: parseEpisodeTimestamp(time) }))
    .filter((chapter): chapter is TimedChapter => chapter.seconds !== null)
    .sort((a, b) => a.seconds - b.seconds);
}

/** A time before the first chapter belongs to the first chapter. */
function findTimedChapter(timed: TimedChapter[], seconds: number): TimedChapter | null {
  return timed.filter((chapter) => chapter.seconds <= seconds).at(-1) ?? timed[0] ?? null;
}

export function findChapterIndexAtTime(chapters: SummaryChapter[], seconds: number): number | null {
  if (!Number.isFinite(seconds)) return null;
  return findTimedChapter(getTimedChapters(chapters), seconds)?.index ?? null;
}

export type HighlightMatch = { highlight: SummaryHighlight; index: number; seconds: number | null };
export type ChapterHighlights = { byChapter: Map<number, HighlightMatch[]>; unmatched: HighlightMatch[] };

export function groupHighlightsByChapter(
  chapters: SummaryChapter[],
  highlights: SummaryHighlight[],
): ChapterHighlights {
  const timed = getTimedChapters(chapters);
  const byChapter = new Map<number, HighlightMatch[]>();
  const unmatched: HighlightMatch[] = [];
  highlights.forEach((highlight, index) => {
    if (!highlight.content?.trim()) return;
    const seconds = parseEpisodeTimestamp(highlight.time);
    const chapter = seconds === null ? null : findTimedChapter(timed, seconds);
    const match = { highlight, index, seconds };
    if (!chapter) unmatched.push(match);
    else if (byChapter.has(chapter.index)) byChapter.get(chapter.index)!.push(match);
    else byChapter.set(chapter.index, [match]);
  });
  return { byChapter, unmatched };
}
