import type { SonivexAudio } from './sonivexAudio.types';
import { createPlaybackCache } from './web/playbackCache';

type VersionListener = (change: unknown) => void;
const versionListeners = new Set<VersionListener>();
const cache = createPlaybackCache((change) => versionListeners.forEach((listener) => listener(change)));

/** What a browser can do of the native module: its playback cache. It has no lock screen, and no car. */
export const sonivexAudio: SonivexAudio | null = {
  ...cache,
  startMediaRuntime: async () => {},

  configureClips: () => {},
  setClipActivityNeedsProcessing: () => {},
  configureClipActivity: () => {},
  captureClip: async () => false,
  drainClips: async () => [],
  acknowledgeClip: async () => {},
  liveActivityAvailable: false,

  connectCarAudio: async () => false,
  disconnectCarAudio: () => {},
  replyCarAudio: () => {},
  publishCarAudio: () => {},

  audioUserAgent: () => navigator.userAgent,

  addListener(name, listener) {
    const isKnown = name === 'playbackVersionChanged';
    if (isKnown) versionListeners.add(listener as VersionListener);
    return { remove: () => void versionListeners.delete(listener as VersionListener) };
  },
};
