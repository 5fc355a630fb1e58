import { formatPlaybackTime } from '@/playback/playbackItem';

/** What the texts of an episode offer. All times are seconds of the transcript's clock. */
export type SectionActions = {
  /** Shows the moment in the transcript. */
  onLocate: (seconds: number) => void;
  onPlay?: (seconds: number) => void;
  onShare?: (text: string, seconds: number | null) => void;
  /** To the clock of the player, which runs on during inserted ads. Listeners see that one. */
  toPlayingTime?: (seconds: number) => number;
};

/** The time as the player will show it. */
export const formatShownTime = (seconds: number, toPlayingTime: SectionActions['toPlayingTime']): string =>
  formatPlaybackTime(toPlayingTime?.(seconds) ?? seconds);
