import type { ActionSheetAction } from '@/ui/controls/ActionSheet';

/** What the header of a clip's page offers. */
export type ClipHeaderActions = {
  onPlay?: () => void;
  playLoading?: boolean;
  /** The clip plays, so the play button pauses it. */
  playing?: boolean;
  onLocate: () => void;
  onOpenEpisode: () => void;
  onExport?: () => void;
  onShare?: () => void;
  moreActionGroups?: readonly (readonly ActionSheetAction[])[];
};
