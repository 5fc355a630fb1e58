import type { SonivexAudio } from '../../src/platform/sonivexAudio.types';
import { createCarHeadUnit } from '../../src/platform/web/carHeadUnit';
import { createNativeEvents } from '../../src/platform/web/nativeEvents';

/** The app's own audio module, in a build that has it, and a car for the test to drive. */
export function createNativeAudio(startMediaRuntime: SonivexAudio['startMediaRuntime'] = async () => {}) {
  const { addListener, tell } = createNativeEvents();
  const { car, operations } = createCarHeadUnit(tell);
  const SonivexAudio: SonivexAudio = {
    startMediaRuntime,
    prepare: () => null,
    release() {},
    setComplete() {},
    status: () => null,
    waveform: async () => null,
    audioUserAgent: () => 'Sonivex',
    ...operations,
    addListener,
  };
  return { car, SonivexAudio };
}
