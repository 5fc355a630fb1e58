import type { ReactNode } from 'react';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import type { PageSlots } from '../pages/pageSlots';
import type { EpisodeReading } from '../reading/useEpisodeReading';
import type { HeaderSlots } from './headerSlots';

/** The groups of the episode's menu. */
export type EpisodeActionGroups = readonly (readonly ActionSheetAction[])[];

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
type EpisodeTextActions = {
  /** In seconds of playing time. */
  onPlay?: (playingSeconds: number) => void;
  /** The time on the transcript's clock, null for a text without one. */
  onShare?: (text: string, transcribedSeconds: number | null) => void;
  onCreateClip?: (sentence: { originalSeconds: number }) => void;
};

export type EpisodeDetailViewProps = {
  episode: EpisodeRecord;
  source: 'online' | 'download';
  reading: EpisodeReading;
  textActions: EpisodeTextActions;
  headerActions: Omit<EpisodeHeaderActions, 'language' | 'source'>;
  headerSlots: Omit<HeaderSlots, 'tabs'>;
  pageSlots: PageSlots;
  /** How the player's time relates to the transcript's. */
  timing?: { alignment: DAIAlignment | null; daiStatus: DAIStatus };
  /** Where the transcript opens: transcript time, or playing time when it is to follow the player. */
  start: { initialLocate?: number | null; initialFollowPlayback?: boolean };
  /** False for a download that holds no text: only the shownotes are left. */
  textAvailable?: boolean;
  clipsCount?: number;
  /** The caller's sheets. */
  overlays?: ReactNode;
};
