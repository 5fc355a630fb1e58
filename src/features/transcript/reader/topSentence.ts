import type { TranscriptItem, TranscriptParagraphItem } from '@/core/content/transcriptItems';
import { getSentenceOffsets } from '../markers/markerGeometry';

/** The sentence below the tools. New paragraphs and other line breaks don't change it. */
export type TopSentence = {
  originalIndex: number;
  /** How much of it is behind the tools, from 0 to 1. */
  hiddenShare: number;
  /** How far below the tools its paragraph begins; 0 if the paragraph begins behind them. */
  distance: number;
};

/** `top` is the distance between the tools and the row. Null if the row has no sentence below the tools. */
export function findTopSentence(item: TranscriptItem, top: number, height: number): TopSentence | null {
  if (item.kind !== 'transcript' || top + height <= 0) return null;
  const hidden = top < 0 ? -top / height : 0;
  const sentence = getSentenceSpans(item).find(({ end }) => end > hidden);
  if (!sentence) return null;
  const { originalIndex, start, end } = sentence;
  return { originalIndex, hiddenShare: (hidden - start) / (end - start), distance: Math.max(0, top) };
}

/** Where a row must stand, so that the sentence is at the top again. The opposite of `findTopSentence`. */
export function getRowTop(item: TranscriptParagraphItem, sentence: TopSentence, height: number): number {
  const span = getSentenceSpans(item).find(({ originalIndex }) => originalIndex === sentence.originalIndex);
  const hidden = span ? span.start + sentence.hiddenShare * (span.end - span.start) : 0;
  return sentence.distance - hidden * height;
}

/** Where sentences begin and end, from 0 to 1. Lines are about equally long, so characters tell it well enough. */
function getSentenceSpans({ sentences }: TranscriptParagraphItem) {
  const texts = sentences.map(({ content }) => content);
  const length = texts.join('').length;
  return getSentenceOffsets(texts).map((offset, index) => ({
    originalIndex: sentences[index]!.originalIndex,
    start: offset / length,
    end: (offset + texts[index]!.length) / length,
  }));
}
