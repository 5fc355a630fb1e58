import { formatPlaybackTime } from '@/playback/playbackItem';

/** Seconds of the transcript; a link can only name whole ones. */
type TranscriptTime = number | null | undefined;

export function normalizeTranscribedSeconds(time: TranscriptTime): number | null {
  return time == null || !Number.isFinite(time) ? null : Math.max(0, Math.floor(time));
}

/** Opens the episode at that moment, on the web site or in the app. */
export function buildQuoteShareLink(siteAddress: string, episodeSeq: number, time?: TranscriptTime): string {
  const seconds = normalizeTranscribedSeconds(time);
  return `${siteAddress}/dashboard/episodes/${episodeSeq}${seconds === null ? '' : `?locate=${seconds}`}`;
}

export function formatQuoteShareTime(time?: TranscriptTime): string | null {
  const seconds = normalizeTranscribedSeconds(time);
  return seconds === null ? null : formatPlaybackTime(seconds);
}

export function formatQuoteShareMessage({ content, title, link }: { content: string; title: string; link: string }) {
  return `“${content}”\n\n${title}\n${link}`;
}
