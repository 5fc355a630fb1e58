import { useEffect, useState } from 'react';
import type { EpisodeContent } from '@/core/client/records/episodes';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { prepareTranscriptItemsInSlices, type TranscriptItem } from '@/core/content/transcriptItems';
import { getTranscriptSentenceLocations, type TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import { readTranscriptLines } from '@/core/content/useTranscriptLines';

/** An episode's summary and transcript as the service sends them: JSON, each as one text. */
export type ContentTexts = Pick<EpisodeContent, 'summary' | 'text'>;

type PreparedTranscript = {
  texts: ContentTexts;
  items: TranscriptItem[];
  locations: TranscriptSentenceLocation[];
};

/** Reads the transcript in slices. A transcript of three hours would otherwise block the player's buttons. */
export function usePreparedTranscript(
  texts: ContentTexts | null,
  alignment: DAIAlignment | null,
): PreparedTranscript | null {
  const [prepared, setPrepared] = useState<PreparedTranscript | null>(null);

  useEffect(() => {
    if (!texts) return;
    const cancellation = new AbortController();
    prepare(texts, alignment, cancellation.signal).then(setPrepared, () => {}); // rejects only when cancelled
    return () => cancellation.abort();
  }, [texts, alignment]);

  // After a change of the alignment, the old items are used until the new ones are ready.
  return prepared !== null && prepared.texts === texts ? prepared : null;
}

async function prepare(
  texts: ContentTexts,
  alignment: DAIAlignment | null,
  signal: AbortSignal,
): Promise<PreparedTranscript> {
  const lines = await readTranscriptLines(texts, signal);
  const items = await prepareTranscriptItemsInSlices(lines, { alignment }, signal);
  return { texts, items, locations: getTranscriptSentenceLocations(items) };
}
