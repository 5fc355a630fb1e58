import type { ReactNode } from 'react';
import type { EpisodeRecord, TranscriptLine } from '@/core/client/records/episodes';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';

/** The groups of the episode's menu. */
export type EpisodeActionGroups = readonly (readonly ActionSheetAction[])[];

/** What can be read of the episode. Hand on the same objects while nothing of them changes: pages compare them. */
export type EpisodeReading = {
  /** "Original" or the language of the translation. */
  language: string;
  summary: EpisodeSummary | null;
  transcriptLines: TranscriptLine[];
  /** Shown beside the original; null while one language is read alone. */
  translationSummary?: EpisodeSummary | null;
  translationLines?: TranscriptLine[] | null;
  speakerNames?: SpeakerNameMap;
  contentLoaded: boolean;
  contentLoading?: boolean;
  /** The texts are there; the many lines of the transcript are still being read. */
  transcriptLoading?: boolean;
  contentError?: boolean;
  onRetryContent?: () => void;
};

/** Only what is read, without the rest of the view's props. */
export function pickReading(props: EpisodeReading): EpisodeReading {
  const { contentError, contentLoaded, contentLoading, language, onRetryContent, speakerNames, summary } = props;
  const { transcriptLines, transcriptLoading, translationLines, translationSummary } = props;
  return {
    contentError,
    contentLoaded,
    contentLoading,
    language,
    onRetryContent,
    speakerNames,
    summary,
    transcriptLines,
    transcriptLoading,
    translationLines,
    translationSummary,
  };
}

/** What the header offers; a control shows only with its callback. */
export type EpisodeHeaderActions = {
  source: 'online' | 'download';
  language: string;
  starred?: boolean;
  starLoading?: boolean;
  translationActive?: boolean;
  translationLoading?: boolean;
  /** Opens the podcast, or the uploads that the episode belongs to. */
  podcastDestination?: () => void;
  onChat?: () => void;
  onExport?: () => void;
  onShareEpisode?: () => void;
  onToggleStar?: () => void;
  onTranslate?: () => void;
};

/** What the texts offer. */
export type EpisodeTextActions = {
  /** In seconds of playing time. */
  onPlay?: (playingSeconds: number) => void;
  /** The time on the transcript's clock, null for a text without one. */
  onShare?: (text: string, transcribedSeconds: number | null) => void;
  onCreateClip?: (sentence: { originalSeconds: number }) => void;
};

export type EpisodeDetailViewProps = EpisodeReading &
  EpisodeHeaderActions &
  EpisodeTextActions & {
    episode: EpisodeRecord;
    playButton: ReactNode;
    /** For the collapsed header. */
    compactPlayButton: ReactNode;
    stateBadges?: ReactNode;
    moreActionGroups: EpisodeActionGroups;
    /** False for a download that holds no text: only the shownotes are left. */
    textAvailable?: boolean;
    /** Where the transcript opens: transcript time, or playing time when it is to follow the player. */
    initialLocate?: number | null;
    initialFollowPlayback?: boolean;
    alignment?: DAIAlignment | null;
    daiStatus?: DAIStatus;
    /** At the top of every page. */
    notice?: ReactNode;
    /** At the end of every page but the shownotes, instead of what the listener may not read. */
    restrictedNotice?: ReactNode;
    /** The listener's clips; without it there is no such page. */
    clipsContent?: ReactNode;
    clipsCount?: number;
    /** The caller's sheets. */
    overlays?: ReactNode;
  };
