import { useEffect, useMemo, useState } from 'react';
import { parseEpisodeSummary } from '@/core/content/episodeSummary';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { getTranscriptAccess } from '@/core/content/transcriptAccess';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import type { TranscriptSentenceLocation } from '@/core/content/transcriptLookup';
import { useEpisodeTranscriptQuery } from '@/core/content/useEpisodeContent';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { PlaybackItem } from '@/playback/playbackItem';
import { motion } from '@/ui/theme';
import { buildPlayerChapters, getDynamicRanges, type DynamicRange, type PlayerChapter } from './playerChapters';
import { useDownloadedText } from './useDownloadedText';
import { usePreparedTranscript, type ContentTexts } from './usePreparedTranscript';
import type { PlayerEpisodeDetail } from './usePlayerEpisodeDetail';

type PlayerEpisodeContent = {
  /** Seconds of the audio that plays, as are the ranges. */
  chapters: PlayerChapter[];
  dynamicRanges: DynamicRange[];
  /** Both null until the transcript has been read. */
  locations: TranscriptSentenceLocation[] | null;
  transcriptItems: TranscriptItem[] | null;
  /** A text is stored with the download that plays. */
  offlineTranscript: boolean;
  /** The service keeps the transcript from listeners who are not signed in. */
  restricted: boolean;
  /** Null for a download, and until it is known. */
  transcribed: boolean | null;
};

type PlayerEpisodeContentInput = {
  active: boolean;
  alignment: DAIAlignment | null;
  detail: PlayerEpisodeDetail;
  /** Of the audio that plays, in seconds. */
  duration: number;
  item: PlaybackItem | null;
};

/** The chapters and sentences of the current episode. All times are those of the playing audio. */
export function usePlayerEpisodeContent(input: PlayerEpisodeContentInput): PlayerEpisodeContent {
  const { active, alignment, detail, duration, item } = input;
  const offline = item?.offline === true;
  const textPath = useOfflineSelector(({ getEpisode }) =>
    offline && item.episodeId ? (getEpisode(item.episodeId)?.textPath ?? null) : null,
  );
  const downloaded = useDownloadedText(textPath, active);
  const online = useOnlineText(input);
  const texts = useCalmly(offline ? downloaded : online.texts, active);

  const summary = useMemo(() => texts && parseEpisodeSummary(texts.summary), [texts]);
  const transcript = usePreparedTranscript(texts, alignment);
  const chapters = useMemo(
    () => (summary ? buildPlayerChapters(summary.chapters, alignment, duration) : []),
    [alignment, duration, summary],
  );
  const dynamicRanges = useMemo(() => getDynamicRanges(alignment), [alignment]);

  return {
    chapters,
    dynamicRanges,
    locations: transcript?.locations ?? null,
    transcriptItems: transcript?.items ?? null,
    offlineTranscript: textPath !== null,
    restricted: detail.result?.states.state === 'not-login',
    transcribed: online.transcribed,
  };
}

function useOnlineText({ active, detail, item }: PlayerEpisodeContentInput) {
  const { episode, result } = detail;
  const offline = item?.offline === true;
  const transcribed = offline ? null : (episode?.Transcribed ?? item?.transcribed ?? null);
  const { isReadable, request } = getTranscriptAccess(episode?.Id ?? '', result?.states);
  const { data } = useEpisodeTranscriptQuery({
    ...request,
    enabled: active && !offline && episode !== null && transcribed === true && isReadable,
  });
  return { texts: data ?? null, transcribed };
}

/** A new transcript is used only after the player has opened. Parsing it earlier would disturb the animation. */
const CONTENT_APPLY_DELAY_MS = motion.standard + 60;

function useCalmly(source: ContentTexts | null, active: boolean): ContentTexts | null {
  const [taken, setTaken] = useState<ContentTexts | null>(null);
  useEffect(() => {
    if (!active || !source || source === taken) return;
    const timer = setTimeout(() => setTaken(source), CONTENT_APPLY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [active, source, taken]);
  return source === taken ? taken : null;
}
