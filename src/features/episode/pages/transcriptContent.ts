/*
 * Gathers the texts of an episode's reading under the names a transcript takes them by, and picks
 * the transcript props that deal with clips, playing, sharing and locating.
 */
import type { EpisodeTranscriptSectionProps } from '@/features/transcript/page/transcriptPageProps';
import type { EpisodeReading } from '../view/episodeViewProps';

/** What the transcript does, the same in its page and beside the pages. */
export type TranscriptContent = Pick<
  EpisodeTranscriptSectionProps,
  'locateRequest' | 'onCreateClip' | 'onLocated' | 'onPlay' | 'onShare'
>;

/**
 * Without a summary or a translation summary its chapter fields come out undefined.
 */
export const getTranscriptTexts = (reading: EpisodeReading) => ({
  chapterParts: reading.summary?.chapterParts,
  chapters: reading.summary?.chapters,
  lines: reading.transcriptLines,
  speakerNames: reading.speakerNames,
  translationChapterParts: reading.translationSummary?.chapterParts,
  translationChapters: reading.translationSummary?.chapters,
  translationLines: reading.translationLines,
});
