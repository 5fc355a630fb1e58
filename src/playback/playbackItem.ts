import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

export type PlaybackMediaType = 'audio' | 'video' | 'youtube';

/** What the player plays: an online or a downloaded episode, a clip of a clip review, or a shared clip. */
export type PlaybackItem = {
  /** "episode-<seq>", "offline-episode-<episodeId>", "clip-<id>" or "shared-clip-<shareId>" */
  id: string;
  owner: 'episode' | 'clip';
  mediaType: PlaybackMediaType;
  /** The remote address, the YouTube link, or the local file of a download. */
  uri: string;
  title: string;
  /** The podcast's name. */
  subtitle: string;
  artworkUrl: string | null;
  duration: number | null;
  /** Where playback starts, in seconds. */
  initialTime: number;
  episodeId: string | null;
  episodeSeq: number | null;
  clipId: number | null;
  /** The duration that the service expects; ad detection runs only when it is known. */
  expectedDuration?: number | null;
  isVBR?: boolean;
  linkType: string | null;
  offline: boolean;
  transcribed?: boolean;
  /** The address was plain http until loading upgraded it. Never stored. */
  upgradedFromHttp?: boolean;
};

/** The status's error when the podcast's host has deleted the audio. Such an episode can't be played. */
export const EPISODE_FEED_UNAVAILABLE = 'episode-feed-unavailable';

/** An episode that comes from its podcast's host; a download and a clip don't. */
export function isOnlineEpisode(item: PlaybackItem | null): item is PlaybackItem & { owner: 'episode' } {
  return item !== null && item.owner === 'episode' && !item.offline;
}

// New fields must be optional here. Otherwise an item that is stored today could not be read.
const storedItem = onFirstUse(() =>
  z.object({
    id: z.string().min(1),
    owner: z.enum(['episode', 'clip']),
    mediaType: z.enum(['audio', 'video', 'youtube']).optional(),
    uri: z.string().min(1),
    title: z.string(),
    subtitle: z.string(),
    artworkUrl: z.string().nullable(),
    duration: z.number().min(0).nullable(),
    initialTime: z.number().min(0),
    episodeId: z.string().nullable(),
    episodeSeq: z.int().nullable(),
    clipId: z.int().nullable(),
    expectedDuration: z.number().min(0).nullish(),
    isVBR: z.boolean().optional(),
    linkType: z.string().nullable(),
    offline: z.boolean(),
    transcribed: z.boolean().optional(),
  }),
);

/** Reads an item that was stored as JSON; null when the text holds none. */
export function parsePlaybackItem(text: string): PlaybackItem | null {
  try {
    const item = storedItem.parse(JSON.parse(text));
    return { ...item, mediaType: item.mediaType ?? inferPlaybackMediaType(item) };
  } catch {
    return null;
  }
}

export function episodePlaybackFields(episode: {
  isVBR?: boolean | null;
  sampleDuration?: number | null;
  transcribed?: boolean | null;
}) {
  return {
    expectedDuration: episode.sampleDuration ?? null,
    isVBR: episode.isVBR ?? false,
    transcribed: episode.transcribed ?? false,
  };
}

export function inferPlaybackMediaType({
  linkType,
  offline,
  owner,
  uri,
}: Pick<PlaybackItem, 'linkType' | 'offline' | 'owner' | 'uri'>): PlaybackMediaType {
  if (owner === 'episode') return !offline && linkType === 'youtube' ? 'youtube' : 'audio';
  return getMediaPath(uri).toLowerCase().endsWith('.mp4') ? 'video' : 'audio';
}

function getMediaPath(uri: string): string {
  try {
    return new URL(uri).pathname;
  } catch {
    return uri;
  }
}

/** Reads "3600", "62:10" or "1:02:03" as seconds. */
export function parseMediaDuration(text: string | null | undefined): number | null {
  if (!text?.trim()) return null;
  const plain = Number(text);
  if (Number.isFinite(plain)) return Math.max(0, plain);
  const parts = text.split(':').map(Number);
  if (parts.length > 3 || !parts.every(Number.isFinite)) return null;
  return parts.reduce((seconds, part) => seconds * 60 + part, 0);
}

export function clampPlaybackTime(time: number, duration: number | null | undefined): number {
  if (!Number.isFinite(time)) return 0;
  const end = duration && duration > 0 && Number.isFinite(duration) ? duration : Infinity;
  return Math.min(Math.max(0, time), end);
}

/** If less was heard, the listener marked the episode as completed by hand. Then it goes on at its place. */
const HEARD_TO_THE_END_PERCENT = 95;

export function resolveEpisodeResumeTime({
  completed,
  duration,
  progress,
  time,
}: {
  completed: boolean;
  duration?: number | null;
  /** Percent heard, as the service knows it. */
  progress?: number | null;
  time: number;
}): number {
  const resumeTime = Number.isFinite(time) ? Math.max(0, time) : 0;
  if (!completed) return resumeTime;
  return getPercentHeard(resumeTime, duration, progress) >= HEARD_TO_THE_END_PERCENT ? 0 : resumeTime;
}

function getPercentHeard(time: number, duration: number | null | undefined, progress: number | null | undefined) {
  if (typeof progress === 'number' && Number.isFinite(progress)) return progress;
  return duration && duration > 0 && Number.isFinite(duration) ? (time / duration) * 100 : 0;
}

/**
 * After a switch, the status may still say "finished" for the item before. So an item completes only after a status of
 * its own that wasn't finished. Pass the returned `armedItemId` with the next status.
 */
export function evaluatePlaybackCompletion(armedItemId: string | null, currentItemId: string, finished: boolean) {
  return finished
    ? { armedItemId, shouldComplete: armedItemId === currentItemId }
    : { armedItemId: currentItemId, shouldComplete: false };
}

/** "1:01", or "1:00:00" from an hour on. Animated views call it on the UI thread. */
export function formatPlaybackTime(seconds: number): string {
  'worklet';
  const whole = Number.isFinite(seconds) ? Math.max(0, Math.floor(seconds)) : 0;
  const hours = Math.floor(whole / 3600);
  const minutes = Math.floor((whole % 3600) / 60);
  const rest = String(whole % 60).padStart(2, '0');
  return hours > 0 ? `${hours}:${String(minutes).padStart(2, '0')}:${rest}` : `${minutes}:${rest}`;
}
