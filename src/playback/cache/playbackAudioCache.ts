import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import type { PlaybackCacheSession, PlaybackCacheStatus, PlaybackWaveform } from '../waveform/detectionCache';
import {
  parseNativeWaveform,
  playbackCacheStatus,
  playbackVersionChange,
  type PlaybackVersionChange,
} from './nativeReplies';

/** Only these files can be compared with the transcribed audio, to find the ads in them. */
export const isCacheable = (item: PlaybackItem | null): boolean =>
  isOnlineEpisode(item) &&
  item.mediaType === 'audio' &&
  item.linkType?.toLowerCase() === 'mp3' &&
  item.isVBR !== true &&
  typeof item.expectedDuration === 'number';

export type PlaybackAudioCache = ReturnType<typeof createPlaybackAudioCache>;

/** The playback cache of the native audio module. Without the module nothing is cached, and audio plays as it is. */
export function createPlaybackAudioCache(native: SonivexAudio | null) {
  const getNative = (): SonivexAudio => {
    if (!native) throw new Error('Native playback cache unavailable');
    return native;
  };
  return {
    prepare: (uri: string, duration: number | null): PlaybackCacheSession | null =>
      native?.prepare(uri, duration !== null && Number.isFinite(duration) && duration > 0 ? duration : null) ?? null,
    release: (session: PlaybackCacheSession): void => native?.release(session.id),
    /** True: fetch the whole file now. False: no more than playback needs. */
    setComplete: (session: PlaybackCacheSession, complete: boolean): void => native?.setComplete(session.id, complete),
    status: (session: PlaybackCacheSession): PlaybackCacheStatus =>
      playbackCacheStatus.parse(getNative().status(session.id)),
    waveform: async (session: PlaybackCacheSession): Promise<PlaybackWaveform> =>
      parseNativeWaveform(await getNative().waveform(session.id)),
    addVersionChangeListener(listener: (change: PlaybackVersionChange) => void): () => void {
      const subscription = native?.addListener('playbackVersionChanged', (payload) => {
        const { data: change } = playbackVersionChange.safeParse(payload);
        if (change) listener(change);
      });
      return () => subscription?.remove();
    },
  };
}
