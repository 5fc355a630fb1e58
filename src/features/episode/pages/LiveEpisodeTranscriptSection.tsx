import {
  EpisodeTranscriptSection,
  type EpisodeTranscriptSectionProps,
} from '@/features/transcript/EpisodeTranscriptSection';
import { useEpisodePlayerPresentation } from '@/playback/presentation/playerPresentation';

export type LiveEpisodeTranscriptSectionProps = Omit<
  EpisodeTranscriptSectionProps,
  'currentPlayingSeconds' | 'isPlaying'
> & { seq: number };

/** The transcript with what is heard of it now. It alone renders with the player's clock. */
export function LiveEpisodeTranscriptSection({ seq, ...props }: LiveEpisodeTranscriptSectionProps) {
  const { liveTime, playing } = useEpisodePlayerPresentation(seq, props.readingSource);
  const isLoaded = liveTime >= 0;
  return (
    <EpisodeTranscriptSection
      {...props}
      currentPlayingSeconds={isLoaded ? liveTime : null}
      isPlaying={isLoaded && playing}
    />
  );
}
