import type { PlaybackMediaType } from './playbackItem';

export const PLAYBACK_RATE_MIN = 0.5;
const PLAYBACK_RATE_MAX = 3.5;
const YOUTUBE_PLAYBACK_RATE_MAX = 2;
export const PLAYBACK_RATE_STEP = 0.1;
export const PLAYBACK_RATE_PRESETS = [0.8, 1, 1.2, 1.5, 1.8, 2, 2.5, 3];

/** Episodes, clips and YouTube videos each have their own speed. */
export type PlaybackRateKind = 'audio' | 'clip' | 'youtube';
/** Null: the listener never chose one. */
export type RatePreferences = Record<PlaybackRateKind, number | null>;

export const NO_RATE_PREFERENCES: RatePreferences = { audio: null, clip: null, youtube: null };

/** The nearest tenth within the bounds; what is no rate at all gives normal speed. */
export function normalizePlaybackRate(rate: number, ceiling = PLAYBACK_RATE_MAX): number {
  if (!Number.isFinite(rate) || rate <= 0) return 1;
  return Math.min(Math.max(Math.round(rate * 10) / 10, PLAYBACK_RATE_MIN), ceiling);
}

export function playbackRateMax(mediaType: PlaybackMediaType | null | undefined): number {
  return mediaType === 'youtube' ? YOUTUBE_PLAYBACK_RATE_MAX : PLAYBACK_RATE_MAX;
}

export function effectivePlaybackRate(rate: number, mediaType: PlaybackMediaType | null | undefined): number {
  return normalizePlaybackRate(rate, playbackRateMax(mediaType));
}

export function stepPlaybackRate(rate: number, steps: number, ceiling = PLAYBACK_RATE_MAX): number {
  return normalizePlaybackRate(normalizePlaybackRate(rate, ceiling) + steps * PLAYBACK_RATE_STEP, ceiling);
}

/** A car has one speed button: it goes up through the presets from normal speed, then starts over. */
export function nextCarPlaybackRate(rate: number): number {
  const current = normalizePlaybackRate(rate);
  return PLAYBACK_RATE_PRESETS.find((preset) => preset >= 1 && preset > current) ?? 1;
}

export function formatPlaybackRate(rate: number): string {
  return `${normalizePlaybackRate(rate).toFixed(1)}×`;
}
