import { useMemo } from 'react';
import { useReadEpisode } from '@/features/transcript/readEpisode';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import type { TranscriptContent } from '../pages/transcriptContent';
import type { SectionActions } from '../sections/sectionActions';
import type { EpisodeTextActions } from './episodeViewProps';

type TranscriptActions = Pick<TranscriptContent, 'onCreateClip' | 'onPlay' | 'onShare'>;
type Options = EpisodeTextActions & { onLocate: (seconds: number) => void };

/** The same functions as long as the same things can be done, so that texts need not render again. */
export function useTextActions({ onCreateClip, onLocate, onPlay, onShare }: Options) {
  const { toPlayingTime } = useReadEpisode();
  const latest = useLatestCallbacks({
    createClip: (sentence: { originalSeconds: number }) => onCreateClip?.(sentence),
    locate: onLocate,
    play: (playingSeconds: number) => onPlay?.(playingSeconds),
    playFromText: (seconds: number) => onPlay?.(toPlayingTime(seconds)),
    share: (text: string, seconds: number | null) => onShare?.(text, seconds),
  });
  const [canClip, canPlay, canShare] = [onCreateClip, onPlay, onShare].map(Boolean);

  const forSections = useMemo<SectionActions>(
    () => ({
      onLocate: latest.locate,
      onPlay: canPlay ? latest.playFromText : undefined,
      onShare: canShare ? latest.share : undefined,
    }),
    [canPlay, canShare, latest],
  );
  const forTranscript = useMemo<TranscriptActions>(
    () => ({
      onCreateClip: canClip ? latest.createClip : undefined,
      onPlay: canPlay ? latest.play : undefined,
      onShare: canShare ? (sentence, seconds) => latest.share(sentence.content, seconds) : undefined,
    }),
    [canClip, canPlay, canShare, latest],
  );
  return { forSections, forTranscript };
}
