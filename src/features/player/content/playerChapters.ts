import type { SummaryChapter } from '@/core/content/episodeSummary';
import { transcribedTimeToPlayingTime, type DAIAlignment } from '@/core/content/timeMapping';
import { parseEpisodeTimestamp } from '@/core/content/timestamp';
import type { EpisodeProcessingStatus } from '@/core/processing/episodeProcessingStatus';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';

// Chapters and ads as the player shows them. All times but those of the summary are seconds of the audio that plays.

export type PlayerChapter = {
  start: number;
  /** Where the next one starts. */
  end: number;
  /** Its place among the chapters, from 0. */
  index: number;
  title: string;
  summary: string | null;
  mayContainAds: boolean;
};

/** Where the playing audio has an ad that the transcribed one didn't have. */
export type DynamicRange = { start: number; end: number };

/** If the first chapter begins this early, it starts at 0. A jingle needs no segment of its own. */
const FIRST_CHAPTER_SNAP_SECONDS = 60;

export function buildPlayerChapters(
  entries: SummaryChapter[],
  alignment: DAIAlignment | null,
  duration: number,
): PlayerChapter[] {
  if (!(duration > 0)) return [];
  const rising: { entry: SummaryChapter; start: number }[] = [];
  for (const entry of entries) {
    const seconds = parseEpisodeTimestamp(entry.time);
    if (seconds === null) continue;
    const start = Math.min(transcribedTimeToPlayingTime(seconds, alignment), duration);
    const last = rising.at(-1);
    if (!last || start > last.start) rising.push({ entry, start });
  }
  return rising
    .map(({ entry, start }, index) => ({
      start: index === 0 && start <= FIRST_CHAPTER_SNAP_SECONDS ? 0 : start,
      end: rising[index + 1]?.start ?? duration,
      index,
      title: entry.title?.trim() || String(index + 1),
      summary: entry.summary?.trim() || null,
      mayContainAds: entry.hasAds === true,
    }))
    .filter(({ start, end }) => end > start);
}

export function getDynamicRanges(alignment: DAIAlignment | null): DynamicRange[] {
  if (alignment?.type !== 'DAI') return [];
  const ratio = alignment.dnmRatio ?? 1;
  return alignment.result
    .map(({ playing }) => ({ start: playing.startTime * ratio, end: playing.endTime * ratio }))
    .filter(({ start, end }) => end > start);
}

/** One piece of the seek track. The pieces touch, from 0 to the duration. */
export type SeekSegment = { start: number; end: number; dynamic: boolean };

/** Shorter segments would be invisible, so they join their neighbour. */
const SEEK_SEGMENT_MIN_FRACTION = 0.012;
const DYNAMIC_RANGE_MIN_SECONDS = 5;

export function buildSeekSegments(
  chapters: readonly PlayerChapter[],
  ranges: readonly DynamicRange[],
  duration: number,
): SeekSegment[] {
  if (chapters.length === 0 || !(duration > 0)) return [];
  const visible = ranges.filter(({ start, end }) => end - start >= DYNAMIC_RANGE_MIN_SECONDS);
  return joinShortChapters(chapters, duration * SEEK_SEGMENT_MIN_FRACTION).flatMap((span) => cutAds(span, visible));
}

type Span = { start: number; end: number };

function joinShortChapters(chapters: readonly PlayerChapter[], shortest: number): Span[] {
  const spans: Span[] = [];
  for (const { start, end } of chapters) {
    const last = spans.at(-1);
    if (last && (end - start < shortest || last.end - last.start < shortest)) last.end = end;
    else spans.push({ start, end });
  }
  const first = spans[0]!;
  if (first.start >= shortest) spans.unshift({ start: 0, end: first.start });
  else first.start = 0;
  return spans;
}

function cutAds(span: Span, ads: readonly DynamicRange[]): SeekSegment[] {
  const pieces: SeekSegment[] = [];
  let reached = span.start;
  for (const ad of ads) {
    const start = Math.max(ad.start, span.start);
    const end = Math.min(ad.end, span.end);
    if (end <= start) continue;
    if (start > reached) pieces.push({ start: reached, end: start, dynamic: false });
    pieces.push({ start, end, dynamic: true });
    reached = end;
  }
  if (span.end > reached) pieces.push({ start: reached, end: span.end, dynamic: false });
  return pieces;
}

/** The index of the last chapter that has begun, or -1. Called on every tick of the player. */
export function findChapterIndex(chapters: readonly PlayerChapter[], time: number): number {
  if (!Number.isFinite(time)) return -1;
  let begun = 0;
  let end = chapters.length;
  while (begun < end) {
    const middle = (begun + end) >> 1;
    if (chapters[middle]!.start <= time) begun = middle + 1;
    else end = middle;
  }
  return begun - 1;
}

/** What the caption strip shows. Without a kind there is no strip. */
export type PlayerCaptionKind = 'processing' | 'locked' | 'aligning' | 'unaligned' | 'loading' | 'caption';

export type PlayerCaptionFacts = {
  /** A download plays. Only the text stored with it is used. */
  offline: boolean;
  offlineTranscript: boolean;
  /** Null until it is known. */
  transcribed: boolean | null;
  status: Pick<EpisodeProcessingStatus, 'queueStatus'> | null;
  /** The transcript is kept from listeners who are not signed in. */
  restricted: boolean;
  daiStatus: DAIStatus;
  isVBR: boolean;
  contentReady: boolean;
};

export function getPlayerCaptionKind(facts: PlayerCaptionFacts): PlayerCaptionKind | null {
  const { contentReady, daiStatus, isVBR, offline, offlineTranscript, restricted, status, transcribed } = facts;
  if (offline) {
    if (!offlineTranscript) return null;
  } else {
    if (transcribed === null) return null;
    if (!transcribed) {
      return status?.queueStatus === 'waiting' || status?.queueStatus === 'processing' ? 'processing' : null;
    }
    if (restricted) return 'locked';
  }
  if (daiStatus === 'detecting') return 'aligning';
  if (daiStatus === 'unavailable' || isVBR) return 'unaligned';
  return contentReady ? 'caption' : 'loading';
}
