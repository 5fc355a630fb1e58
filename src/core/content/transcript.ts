/*
 * Turns parsed JSON of unknown shape into transcript lines, keeping only fields of the expected
 * type. A whole transcript is read by a generator that pauses between batches, so that other work
 * can run. A preview goes through the same line reader, but in one go.
 */
import type { TranscriptLine } from '@/core/client/records/episodes';
import { runInSlices, type SlicedWork } from '@/core/slices';
import { parseEpisodeSummaryData, type EpisodeSummary } from './episodeSummary';
import { parseJsonList } from './jsonList';
import { isRecord, readList, readStringProperty } from './readProperty';

/** Works in slices: a phone needs several frames to parse a long transcript. */
export function parseTranscript(text: string, signal?: AbortSignal): Promise<TranscriptLine[]> {
  return runInSlices(readTranscript(text), signal);
}

function* readTranscript(text: string): SlicedWork<TranscriptLine[]> {
  const elements = yield* parseJsonList(text);
  const lines: TranscriptLine[] = [];
  for (const [index, element] of elements.entries()) {
    const line = readTranscriptLine(element);
    if (line) lines.push(line);
    // Pauses after elements 255, 511 and so on. Dropped elements count too, so the pauses do not
    // depend on how many lines are valid.
    if (index % 256 === 255) yield;
  }
  return lines;
}

function readTranscriptLine(element: unknown): TranscriptLine | null {
  if (!isRecord(element) || typeof element.content !== 'string') return null;
  const line: TranscriptLine = { content: element.content, time: readStringProperty(element, 'time') ?? '' };
  // An unusable start stays absent instead of becoming null or 0: the item builder falls back to
  // `time` only when `start` is undefined.
  if (isMilliseconds(element.start)) line.start = element.start;
  if (isMilliseconds(element.end)) line.end = element.end;
  if (typeof element.language === 'string') line.language = element.language;
  if (typeof element.speaker === 'string') line.speaker = element.speaker;
  return line;
}

function isMilliseconds(value: unknown): value is number {
  return typeof value === 'number' && Number.isFinite(value) && value >= 0;
}

/** The preview for listeners who may not read the whole episode. */
export function parseEpisodePreviewContent(
  value: unknown,
): { summary: EpisodeSummary; transcriptLines: TranscriptLine[] } | null {
  const summary = parseEpisodeSummaryData(value);
  if (!summary || !isRecord(value)) return null;
  return { summary, transcriptLines: readList(value.transcripts, readTranscriptLine) };
}
