import type { TranscriptItem } from '@/core/content/transcriptItems';

/** The whole transcript for the clipboard: each paragraph, and the speaker's name where it changes. */
export function getTranscriptAsText(items: TranscriptItem[]): string {
  return items
    .flatMap((item) => {
      if (item.kind !== 'transcript') return [];
      const text = item.sentences.map(({ content }) => content).join(' ');
      return item.newSpeaker && item.speaker ? `${item.speaker}:\n${text}` : text;
    })
    .join('\n\n');
}
