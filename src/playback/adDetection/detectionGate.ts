import { platformCapabilities } from '@/core/platformCapabilities';
import { isCacheable } from '../cache/playbackAudioCache';
import type { PlayerState } from '../player/playerState';

/** For shorter episodes, ad detection would cost more data than it is worth. */
const MIN_DURATION = 180;

/** Whether the audio of what plays can be compared with the transcribed audio. */
function isDetectionEligible({ current }: PlayerState): boolean {
  return platformCapabilities.daiDetection && isCacheable(current);
}

export function isDetectionBlocked(state: PlayerState): boolean {
  const { current, daiBlockedEpisodeId } = state;
  return daiBlockedEpisodeId !== null && daiBlockedEpisodeId === current?.episodeId && isDetectionEligible(state);
}

export function getPlayingDuration({ status }: PlayerState): number {
  return Number.isFinite(status.duration) ? status.duration : 0;
}

export function isDetectionEnabled(state: PlayerState): boolean {
  const duration = Math.max(getPlayingDuration(state), state.current?.expectedDuration ?? 0);
  return isDetectionEligible(state) && state.status.isLoaded && duration >= MIN_DURATION;
}

/** Detection waits until the item is loaded, because earlier times may be wrong. */
export function isDetectionAhead(state: PlayerState): boolean {
  return isDetectionEligible(state) && !state.status.isLoaded && getPlayingDuration(state) >= MIN_DURATION;
}
