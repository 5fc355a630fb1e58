import type { TranscriptItem } from '@/core/content/transcriptItems';

/** Rows of one type have similar heights, so that the list can reuse them with little new layout. */
export function getTranscriptItemType(item: TranscriptItem): string {
  if (item.kind !== 'transcript') return item.kind;
  const header = item.newSpeaker ? 'speaker' : item.speaker === undefined ? 'plain' : 'continuation';
  const length = item.sentences.reduce((sum, sentence) => sum + sentence.content.length, 0);
  const band = length <= 64 ? 'short' : length <= 144 ? 'medium' : 'long';
  return `${header}-${band}${item.translations ? '-bilingual' : ''}`;
}

/** A row keeps its key when the items are built again for a translation or an alignment. */
export function getTranscriptItemKey(item: TranscriptItem): string {
  if (item.kind === 'dynamic') return `dynamic-${item.alignmentIndex}`;
  if (item.kind === 'chapter') return `chapter-${item.chapterIndex}`;
  return `transcript-${item.sentences[0]?.originalIndex ?? item.time}`;
}
