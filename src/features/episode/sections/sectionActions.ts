import { useReadEpisode } from '@/features/transcript/readEpisode';
import { formatPlaybackTime } from '@/playback/playbackItem';

/** What the texts of an episode offer. All times are seconds of the transcript's clock. */
export type SectionActions = {
  /** Shows the moment in the transcript. */
  onLocate: (seconds: number) => void;
  onPlay?: (seconds: number) => void;
  onShare?: (text: string, seconds: number | null) => void;
};

/** Listeners see the times of the player. */
export function useShownTime(): (seconds: number) => string {
  const { toPlayingTime } = useReadEpisode();
  return (seconds) => formatPlaybackTime(toPlayingTime(seconds));
}
