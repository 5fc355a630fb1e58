import { useEffect, useState } from 'react';
import type { TranscriptLine } from '@/core/client/records/episodes';
import {
  prepareTranscriptItems,
  prepareTranscriptItemsInSlices,
  type TranscriptItem,
  type TranscriptOptions,
} from '@/core/content/transcriptItems';
import { getTranscriptSentenceLocations } from '@/core/content/transcriptLookup';
import type { TranscriptText } from '../reader/readerState';
import { getTranscriptItemType } from '../rows/itemType';

/** Up to so many lines are prepared in the first render, without slices. */
const LINES_AT_ONCE = 400;

/**
 * The rows of the transcript. Long ones are prepared in slices. Until new rows are there (a translation came, an ad was
 * found, the window became wide), the old ones serve.
 */
export function useTranscriptText(lines: TranscriptLine[], options: TranscriptOptions): TranscriptText | null {
  const [prepared, setPrepared] = useState(() => {
    const text = lines.length <= LINES_AT_ONCE ? toText(prepareTranscriptItems(lines, options)) : null;
    return { text, lines, options };
  });
  const isCurrent = prepared.text !== null && prepared.lines === lines && prepared.options === options;

  useEffect(() => {
    if (isCurrent) return;
    const cancellation = new AbortController();
    prepareTranscriptItemsInSlices(lines, options, cancellation.signal).then(
      (items) => setPrepared({ text: toText(items), lines, options }),
      () => {}, // It fails only when it is cancelled.
    );
    return () => cancellation.abort();
  }, [isCurrent, lines, options]);

  return prepared.text;
}

function toText(items: TranscriptItem[]): TranscriptText {
  const chapterRows = items.flatMap((item, index) =>
    item.kind === 'chapter' ? [[item.chapterIndex, index] as const] : [],
  );
  return {
    items,
    types: items.map(getTranscriptItemType),
    locations: getTranscriptSentenceLocations(items),
    chapterRows: new Map(chapterRows),
  };
}
