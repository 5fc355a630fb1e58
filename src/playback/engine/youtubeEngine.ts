import type { PlaybackEngine } from './PlaybackEngine';

/** Commands for the YouTube page, handed in by the view that shows it. */
export type YoutubeController = {
  play: () => void;
  pause: () => void;
  seekTo: (seconds: number) => void;
  setRate: (rate: number) => void;
};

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
  /** What the page said; counts only for the item that is loaded. */
  updateStatus: (itemId: string, patch: Partial<YoutubeStatus>) => void;
};
