import type { EpisodeReading } from '../view/episodeViewProps';
import type { LiveEpisodeTranscriptSectionProps } from './LiveEpisodeTranscriptSection';

/** What the transcript belongs to and does, the same in its page and beside the pages. */
export type TranscriptContent = Pick<
  LiveEpisodeTranscriptSectionProps,
  | 'alignment'
  | 'daiStatus'
  | 'episodeId'
  | 'isVBR'
  | 'locateRequest'
  | 'onCreateClip'
  | 'onLocated'
  | 'onPlay'
  | 'onShare'
  | 'readingSource'
  | 'seq'
  | 'toPlayingTime'
>;

export const getTranscriptTexts = (reading: EpisodeReading) => ({
  chapterParts: reading.summary?.chapterParts,
  chapters: reading.summary?.chapters,
  lines: reading.transcriptLines,
  speakerNames: reading.speakerNames,
  translationChapterParts: reading.translationSummary?.chapterParts,
  translationChapters: reading.translationSummary?.chapters,
  translationLines: reading.translationLines,
});
