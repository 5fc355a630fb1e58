import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import type { PlaybackCacheSession } from '../waveform/detectionCache';

export type PlaybackAudioCache = ReturnType<typeof createPlaybackAudioCache>;

/** The playback cache of the native audio module. Without the module nothing is cached, and audio plays as it is. */
export const createPlaybackAudioCache = (native: SonivexAudio | null) => ({
  prepare: (uri: string, duration: number | null): PlaybackCacheSession | null =>
    native?.prepare(uri, duration !== null && Number.isFinite(duration) && duration > 0 ? duration : null) ?? null,
  release: (session: PlaybackCacheSession) => native?.release(session.id),
});
