import { isRecord, parseJson, readList, readStringProperty } from './readProperty';

/** The AI summary of an episode. Times are texts in transcript time: read them with `parseEpisodeTimestamp`. */
export type EpisodeSummary = {
  chapterParts: SummaryChapterPart[];
  chapters: SummaryChapter[];
  highlights: SummaryHighlight[];
  keywords: SummaryKeyword[];
  /** A markdown outline: `parseMindmapEntries` reads it. */
  mindmap: string;
  qas: SummaryQa[];
  summary: string;
  takeaways: string[];
};

/** A titled group of chapters, from the index `start` up to, but not including, `end`. */
export type SummaryChapterPart = { start: number; end: number; time?: string; title?: string };
export type SummaryChapter = { hasAds?: boolean; summary?: string; time?: string; title?: string };
export type SummaryHighlight = { content?: string; time?: string };
export type SummaryKeyword = { key?: string; desc?: string };
export type SummaryQa = { question: string; answer: string; questionSpeaker?: string; answerSpeaker?: string };

export function parseEpisodeSummary(text: string): EpisodeSummary | null {
  return parseEpisodeSummaryData(parseJson(text));
}

export function parseEpisodeSummaryData(value: unknown): EpisodeSummary | null {
  if (!isRecord(value)) return null;
  return {
    chapterParts: readList(value.chapter_parts, readChapterPart),
    chapters: readList(value.chapters, (chapter) =>
      isRecord(chapter)
        ? {
            ...(typeof chapter.has_ads === 'boolean' && { hasAds: chapter.has_ads }),
            ...readTexts(chapter, { summary: 'summary', time: 'time', title: 'title' }),
          }
        : null,
    ),
    highlights: readList(value.highlights, (highlight) => readTexts(highlight, { content: 'content', time: 'time' })),
    keywords: readList(value.keywords, (keyword) => readTexts(keyword, { key: 'key', desc: 'desc' })),
    mindmap: readStringProperty(value, 'mindmap') ?? '',
    qas: readList(value.qas, readQa),
    summary: readStringProperty(value, 'summary') ?? '',
    takeaways: readList(value.takeaways, (takeaway) => (typeof takeaway === 'string' ? takeaway : null)),
  };
}

function readChapterPart(value: unknown): SummaryChapterPart | null {
  if (!isRecord(value)) return null;
  const { start, end } = value;
  if (!isWholeNumber(start) || !isWholeNumber(end) || start < 0 || end <= start) return null;
  return { start, end, ...readTexts(value, { time: 'time', title: 'title' }) };
}

function readQa(value: unknown): SummaryQa | null {
  const question = readStringProperty(value, 'question');
  const answer = readStringProperty(value, 'answer');
  if (question === null || answer === null) return null;
  const speakers = readTexts(value, { questionSpeaker: 'question_speaker', answerSpeaker: 'answer_speaker' });
  return { question, answer, ...speakers };
}

function isWholeNumber(value: unknown): value is number {
  return Number.isInteger(value);
}

/** The requested fields that hold a text. Their names are those of the reply. */
function readTexts<Field extends string>(
  value: unknown,
  keys: Record<Field, string>,
): Partial<Record<Field, string>> | null {
  if (!isRecord(value)) return null;
  const texts: Partial<Record<Field, string>> = {};
  for (const field in keys) {
    const text = readStringProperty(value, keys[field]);
    if (text !== null) texts[field] = text;
  }
  return texts;
}
