import { EMPTY_REPORT, type EngineSource, type PlaybackEngine } from './PlaybackEngine';
import { createReportListeners } from './reportListeners';

/** Commands for the YouTube page, handed in by the view that shows it. */
export type YoutubeController = {
  play: () => void;
  pause: () => void;
  seekTo: (seconds: number) => void;
  setRate: (rate: number) => void;
};

/** What the page says about the video. */
export type YoutubeStatus = {
  currentTime: number;
  didJustFinish: boolean;
  duration: number;
  error: unknown;
  isLoaded: boolean;
  playing: boolean;
};

export type YoutubeEngine = PlaybackEngine & {
  /** Null when the view goes away. */
  setController: (controller: YoutubeController | null) => void;
  /** Ignored if another item is loaded. */
  updateStatus: (itemId: string, patch: Partial<YoutubeStatus>) => void;
};

/**
 * The YouTube page as an engine. The page is in a view that can be removed and shown again. That view loads the current
 * item itself. It takes commands only after the page has loaded the item.
 */
export function createYoutubeEngine(): YoutubeEngine {
  const listeners = createReportListeners();
  let controller: YoutubeController | null = null;
  let source: EngineSource | null = null;
  let status: YoutubeStatus = toStatus(null);
  let hasLoaded = false;

  const update = (patch: Partial<YoutubeStatus>) => {
    status = { ...status, ...patch };
    if (status.isLoaded) hasLoaded = true;
    listeners.tell();
  };

  return {
    load(next) {
      source = next;
      hasLoaded = false;
      update(toStatus(next));
    },
    unload() {
      source = null;
      hasLoaded = false;
      controller?.pause();
      update(toStatus(null));
    },
    play: () => {
      const hasFailed = status.error !== null;
      if (hasFailed) update({ error: null, isLoaded: false });
      if (hasLoaded || hasFailed) controller?.play();
    },
    pause: () => {
      if (hasLoaded) controller?.pause();
    },
    async seek(seconds) {
      controller?.seekTo(seconds);
      update({ currentTime: seconds, didJustFinish: false });
    },
    setRate: (rate) => controller?.setRate(rate),
    getReport: () =>
      source
        ? {
            ...EMPTY_REPORT,
            isLoaded: hasLoaded && status.error === null,
            isPlaying: status.playing && status.isLoaded,
            isBuffering: hasLoaded && !status.isLoaded && status.error === null,
            currentTime: status.currentTime,
            duration: status.duration || null,
            hasFinished: status.didJustFinish,
            error: status.error,
          }
        : EMPTY_REPORT,
    subscribe: listeners.subscribe,
    release: () => controller?.pause(),

    setController(next) {
      controller = next;
      if (next) return;
      hasLoaded = false;
      update({ isLoaded: false, playing: false });
    },
    updateStatus(itemId, patch) {
      if (itemId === source?.id) update(patch);
    },
  };
}

const toStatus = (source: EngineSource | null): YoutubeStatus => ({
  currentTime: source?.startTime ?? 0,
  didJustFinish: false,
  duration: source?.duration ?? 0,
  error: null,
  isLoaded: false,
  playing: false,
});
