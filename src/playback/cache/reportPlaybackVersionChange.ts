import type { PlayerHost } from '../player/PlayerHost';
import type { PlaybackVersionChange } from './nativeReplies';

/** Tells the service that a host serves different files for one address: their ads can't be found reliably. */
export async function reportPlaybackVersionChange(
  { apiClient, appVariant }: Pick<PlayerHost, 'apiClient' | 'appVariant'>,
  { audioSrc, change, episodeId }: { audioSrc: string; change: PlaybackVersionChange; episodeId: string | null },
): Promise<void> {
  const message = {
    reason: 'audio-version-changed',
    detail: change.reason,
    episodeId,
    audioSrc,
    totalBytes: change.totalBytes ?? null,
    observedBytes: change.observedBytes ?? null,
    cachedBytes: change.cachedBytes,
    platform: 'android',
    appVariant,
  };
  const options = { store: true, ignoreDiscord: true } as const;
  await apiClient.POST('/api/logs/v2', { body: { type: 'DAI_DETECT_FAILED', message, options } });
}
