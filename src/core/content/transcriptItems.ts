import type { TranscriptLine } from '@/core/client/records/episodes';
import { runAtOnce, runInSlices, type SlicedWork } from '@/core/slices';
import { getTimedChapters } from './chapters';
import type { SummaryChapter } from './episodeSummary';
import { resolveSpeakerName, type SpeakerNameMap } from './speakers';
import { getParagraphTextLength } from './textLength';
import type { DAIAlignment } from './timeMapping';
import { parseEpisodeTimestamp } from './timestamp';

/** The items of the transcript, in reading order. All times are seconds of transcript time. */
export type TranscriptItem = TranscriptParagraphItem | TranscriptChapterItem | TranscriptDynamicItem;

export type TranscriptParagraphItem = {
  kind: 'transcript';
  sentences: TranscriptSentence[];
  seconds: number;
  time: string;
  /** A display name; absent where the lines have no speaker. */
  speaker?: string;
  /** The speaker differs from the one before, so the name is shown. */
  newSpeaker: boolean;
  /** Present only when a translation was given. */
  translations?: TranscriptTranslation[];
};

export type TranscriptSentence = {
  content: string;
  /** The index of its line. */
  originalIndex: number;
  originalSeconds: number;
  seconds: number;
  time: string;
};

/** A translation may cover several sentences. `originalIndexes` holds the first and the last of them. */
type TranscriptTranslation = { content: string; originalIndexes: [number, number] };

export type TranscriptChapterItem = {
  kind: 'chapter';
  chapterIndex: number;
  number: number;
  seconds: number;
  title?: string;
  translationTitle?: string;
  hasAds?: true;
};

/** An ad that the podcast host inserted into the playing audio. Its times are playing time. */
export type TranscriptDynamicItem = {
  kind: 'dynamic';
  alignmentIndex: number;
  seconds: number;
  endSeconds: number;
};

export type TranscriptOptions = {
  alignment?: DAIAlignment | null;
  chapters?: SummaryChapter[];
  /** The longest paragraph, measured by `getParagraphTextLength`. */
  paragraphLimit?: number;
  speakerNames?: SpeakerNameMap;
  translationChapters?: SummaryChapter[] | null;
  translationLines?: TranscriptLine[] | null;
};

export function prepareTranscriptItems(lines: TranscriptLine[], options: TranscriptOptions = {}): TranscriptItem[] {
  return runAtOnce(buildItems(lines, options));
}

/** The same items, built in slices: a transcript of three hours has about 6,000 lines. */
export function prepareTranscriptItemsInSlices(
  lines: TranscriptLine[],
  options: TranscriptOptions = {},
  signal?: AbortSignal,
): Promise<TranscriptItem[]> {
  return runInSlices(buildItems(lines, options), signal);
}

/** Lines in one slice. A phone needs a millisecond or two for them. */
const LINES_PER_STEP = 64;

function* buildItems(lines: TranscriptLine[], options: TranscriptOptions): SlicedWork<TranscriptItem[]> {
  const { alignment, chapters = [], paragraphLimit = 120, speakerNames = {}, translationLines } = options;
  const hasSpeakers = lines.some((line) => line.speaker !== undefined);
  const sentences = yield* readSentences(lines, hasSpeakers);
  const dividers = getChapterDividers(chapters, options.translationChapters ?? []);

  const items: TranscriptItem[] = [];
  let openLength = 0;
  let nextDivider = 0;
  for (const [step, entry] of putInAds(sentences, alignment ?? null).entries()) {
    if (step % LINES_PER_STEP === 0) yield;
    if ('kind' in entry) {
      items.push(entry);
      continue;
    }
    while (nextDivider < dividers.length && dividers[nextDivider]!.seconds <= entry.seconds) {
      items.push(dividers[nextDivider++]!);
    }
    // A paragraph continues with the next sentence of the same speaker, until another item follows.
    const last = items.at(-1);
    const open = last?.kind === 'transcript' ? last : null;
    const speaker = resolveSpeakerName(lines[entry.originalIndex]!.speaker, speakerNames);
    const length = getParagraphTextLength(entry.content);
    const fits = openLength + length < paragraphLimit || isMergedTranslation(translationLines?.[entry.originalIndex]);
    if (hasSpeakers && open && open.speaker === speaker && fits) {
      open.sentences.push(entry);
      openLength += length;
    } else {
      items.push({
        kind: 'transcript',
        sentences: [entry],
        seconds: entry.seconds,
        time: entry.time,
        newSpeaker: speaker !== open?.speaker,
        ...(speaker !== undefined && { speaker }),
      });
      openLength = length;
    }
  }
  if (translationLines) yield* addTranslations(items, translationLines, hasSpeakers);
  return items;
}

function* readSentences(lines: TranscriptLine[], hasSpeakers: boolean): SlicedWork<TranscriptSentence[]> {
  const sentences: TranscriptSentence[] = [];
  for (const [originalIndex, line] of lines.entries()) {
    if (originalIndex % LINES_PER_STEP === 0) yield;
    const seconds = line.start === undefined ? parseEpisodeTimestamp(line.time) : line.start / 1000;
    if (seconds === null) continue;
    const content = hasSpeakers ? completeSentence(line) : line.content.trim();
    sentences.push({ content, originalIndex, originalSeconds: seconds, seconds, time: line.time ?? '' });
  }
  return sentences;
}

/** A mark at the end of a sentence. Quotes and brackets may close after it. */
const END_MARK = /[.。!！?？;；,，、《》…:：-]["'”’»」』)）\]]*$/;

/** Sentences follow each other in a paragraph, so each needs a mark at its end. */
function completeSentence({ content, language }: TranscriptLine): string {
  const text = content.trim();
  if (!text || END_MARK.test(text)) return text;
  return text + (language === 'Chinese' || language === 'Traditional Chinese' ? '。' : '.');
}

/** An ad replaces the sentences that the playing audio does not have. */
function putInAds(
  sentences: TranscriptSentence[],
  alignment: DAIAlignment | null,
): (TranscriptSentence | TranscriptDynamicItem)[] {
  if (alignment?.type !== 'DAI') return sentences;
  const entries: (TranscriptSentence | TranscriptDynamicItem)[] = [];
  let next = 0;
  const takeUntil = (seconds: number) => {
    const from = next;
    while (next < sentences.length && sentences[next]!.seconds < seconds) next++;
    return sentences.slice(from, next);
  };
  alignment.result.forEach(({ playing, transcribed }, alignmentIndex) => {
    // Alignments of the first version find the edge of an ad only to about a second.
    const cut = alignment.version === 'v1' ? Math.floor(transcribed.startTime - 1) : transcribed.startTime;
    entries.push(...takeUntil(cut), {
      kind: 'dynamic',
      alignmentIndex,
      seconds: playing.startTime,
      endSeconds: playing.endTime,
    });
    takeUntil(transcribed.endTime);
  });
  return entries.concat(takeUntil(Infinity));
}

function getChapterDividers(chapters: SummaryChapter[], translated: SummaryChapter[]): TranscriptChapterItem[] {
  return getTimedChapters(chapters).map(({ index, seconds }) => {
    const title = chapters[index]!.title?.trim();
    const translationTitle = translated[index]?.title?.trim();
    return {
      kind: 'chapter',
      chapterIndex: index,
      number: index + 1,
      seconds,
      ...(title && { title }),
      ...(translationTitle && { translationTitle }),
      ...(chapters[index]!.hasAds && { hasAds: true }),
    };
  });
}

/** A blank translation means that the previous one covers this line too. */
function isMergedTranslation(line: TranscriptLine | undefined): boolean {
  return line !== undefined && !line.content.trim();
}

function* addTranslations(items: TranscriptItem[], lines: TranscriptLine[], hasSpeakers: boolean): SlicedWork<void> {
  for (const [step, item] of items.entries()) {
    if (step % LINES_PER_STEP === 0) yield;
    if (item.kind !== 'transcript') continue;
    item.translations = [];
    for (const { originalIndex } of item.sentences) {
      const line = lines[originalIndex];
      const previous = item.translations.at(-1);
      if (isMergedTranslation(line)) {
        if (previous) previous.originalIndexes[1] = originalIndex;
      } else if (line) {
        const content = hasSpeakers ? completeSentence(line) : line.content.trim();
        item.translations.push({ content, originalIndexes: [originalIndex, originalIndex] });
      }
    }
  }
}
