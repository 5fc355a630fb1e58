import { useEffect, useState } from 'react';
import type { EpisodeContent, TranscriptLine } from '@/core/client/records/episodes';
import { parseTranscript } from './transcript';

/** A transcript as the service sends it: JSON as one text. */
type TranscriptText = Pick<EpisodeContent, 'text'>;

/** Parsed once for all components, and kept as long as the reply. */
const linesOfTexts = new WeakMap<TranscriptText, TranscriptLine[]>();

/** Parsed in slices. A transcript of three hours would otherwise block the buttons of the player. */
export async function readTranscriptLines(content: TranscriptText, signal?: AbortSignal): Promise<TranscriptLine[]> {
  const lines = linesOfTexts.get(content) ?? (await parseTranscript(content.text, signal));
  linesOfTexts.set(content, lines);
  return lines;
}

/** Null until the lines are parsed. The same reply always gives the same array. */
export function useTranscriptLines(content: TranscriptText | null): TranscriptLine[] | null {
  const [, setRead] = useState<TranscriptLine[] | null>(null);
  const lines = content && linesOfTexts.get(content);

  useEffect(() => {
    if (!content || linesOfTexts.has(content)) return;
    const cancellation = new AbortController();
    readTranscriptLines(content, cancellation.signal).then(setRead, () => {}); // only a cancelled one fails
    return () => cancellation.abort();
  }, [content]);

  return lines ?? null;
}
