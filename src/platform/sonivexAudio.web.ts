import type { SonivexAudio, SonivexAudioEvents } from './sonivexAudio.types';
import { createClipCaptures } from './web/clipCaptures';
import { loadedAudio } from './web/loadedAudio';
import { createPlaybackCache } from './web/playbackCache';

type EventName = keyof SonivexAudioEvents;
type Listener = (event?: unknown) => void;
const listeners = new Set<{ name: EventName; listener: Listener }>();

function tell(name: EventName, event?: unknown): void {
  for (const one of [...listeners]) if (one.name === name) one.listener(event);
}

const clips = createClipCaptures({
  storage: localStorage,
  getTime: () => loadedAudio.element?.currentTime ?? null,
  onCapturedOutside: () => tell('clipCaptured'),
});
// For journeys: `__headphones.press('next')`.
Object.assign(globalThis, { __headphones: { press: clips.pressHeadphones } });

/** What a browser can do of the native module: its playback cache and its clips. It has no lock screen, and no car. */
export const sonivexAudio: SonivexAudio | null = {
  ...createPlaybackCache((change) => tell('playbackVersionChanged', change)),
  startMediaRuntime: async () => {},

  ...clips.operations,
  liveActivityAvailable: false,

  connectCarAudio: async () => false,
  disconnectCarAudio: () => {},
  replyCarAudio: () => {},
  publishCarAudio: () => {},

  audioUserAgent: () => navigator.userAgent,

  addListener(name, listener) {
    const one = { name, listener: listener as Listener };
    listeners.add(one);
    return { remove: () => void listeners.delete(one) };
  },
};
