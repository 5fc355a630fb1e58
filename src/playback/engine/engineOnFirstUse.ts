import { EMPTY_REPORT, type PlaybackEngine } from './PlaybackEngine';
import { createReportListeners } from './reportListeners';

/**
 * An engine whose player is opened for its first source. A phone's player takes memory and time, which the start of the
 * app doesn't have, and many listeners never play a video.
 */
export function createEngineOnFirstUse(open: () => PlaybackEngine): PlaybackEngine {
  const listeners = createReportListeners();
  let engine: PlaybackEngine | null = null;
  const getEngine = () => {
    if (!engine) {
      engine = open();
      engine.subscribe(listeners.tell);
    }
    return engine;
  };
  return {
    load: (source) => getEngine().load(source),
    unload: () => engine?.unload(),
    play: () => engine?.play(),
    pause: () => engine?.pause(),
    seek: async (seconds) => engine?.seek(seconds),
    setRate: (rate) => engine?.setRate(rate),
    getReport: () => engine?.getReport() ?? EMPTY_REPORT,
    subscribe: listeners.subscribe,
    release: () => engine?.release(),
  };
}
