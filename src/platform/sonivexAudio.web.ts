import { openMediaRoot } from './mediaRoot';
import type { SonivexAudio } from './sonivexAudio.types';
import { createCarHeadUnit } from './web/carHeadUnit';
import { createClipCaptures } from './web/clipCaptures';
import { loadedAudio } from './web/loadedAudio';
import { createNativeEvents } from './web/nativeEvents';
import { createPlaybackCache } from './web/playbackCache';

const { addListener, tell } = createNativeEvents();
const clips = createClipCaptures({
  storage: localStorage,
  getTime: () => loadedAudio.element?.currentTime ?? null,
  onCapturedOutside: () => tell('clipCaptured'),
});
const headUnit = createCarHeadUnit(tell);
// For journeys: `__headphones.press('next')`, `await __car.ask('browse', { mediaId: 'listen' })`.
Object.assign(globalThis, { __headphones: { press: clips.pressHeadphones }, __car: headUnit.car });

/** The functions of the native module that a browser can have. There is no lock screen. */
export const sonivexAudio: SonivexAudio | null = {
  ...createPlaybackCache((change) => tell('playbackVersionChanged', change)),
  startMediaRuntime: openMediaRoot,

  ...clips.operations,
  liveActivityAvailable: false,

  ...headUnit.operations,
  audioUserAgent: () => navigator.userAgent,

  addListener,
};
