import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { usePlayerOverlayPresence } from '@/playback/player/usePlayer';
import {
  episodeLayoutSwitchAvailable,
  getEffectiveEpisodeLayout,
  getEpisodeContentWidth,
  getEpisodeSidePanelFrame,
  type EpisodeLayout,
} from '@/ui/layout/episodeLayout';
import { CLIP_REVIEW_LABEL_HEIGHT } from '@/ui/layout/miniPlayerLayout';
import { FLOATING_PLAYER_GAP } from '@/ui/layout/shellBars';
import { getReadableContentInset } from '@/ui/layout/readableColumn';
import { useEpisodeLayoutPreference } from '@/ui/reading/ReadingPreferencesProvider';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { useContentOverlayBottom, useInsetsOrNone } from '@/ui/screenInsets';

/** How the window is shared out: the pages alone, or beside them the transcript or the player. */
export function useEpisodeLayoutMode(isTranscriptAvailable: boolean) {
  const { episodeLayout, setEpisodeLayout } = useEpisodeLayoutPreference();
  const { clipReviewVisible } = usePlayerOverlayPresence();
  const { height, width } = useWindowDimensions();
  const insets = useInsetsOrNone();
  const contentOverlay = useContentOverlayBottom();

  const effective = getEffectiveEpisodeLayout(episodeLayout, width);
  const mode: EpisodeLayout = effective === 'transcript' && !isTranscriptAvailable ? 'normal' : effective;
  const contentWidth = getEpisodeContentWidth(mode, width);
  const overlayBottom = contentOverlay + (clipReviewVisible ? CLIP_REVIEW_LABEL_HEIGHT : 0);
  const playerBottom = height - insets.bottom - FLOATING_PLAYER_GAP - (clipReviewVisible ? overlayBottom : 0);
  const bottom = mode === 'transcript' ? height : playerBottom;
  return useSameWhileEqual({
    mode,
    setEpisodeLayout,
    isSwitchAvailable: episodeLayoutSwitchAvailable(width),
    contentWidth,
    contentInset: getReadableContentInset(contentWidth),
    overlayBottom,
    /** The place beside the pages, in the window's points; null while they have all of it. */
    sideFrame: useMemo(
      () => getEpisodeSidePanelFrame(mode, width, { bottom, top: insets.top }),
      [bottom, insets.top, mode, width],
    ),
  });
}

export type EpisodeLayoutMode = ReturnType<typeof useEpisodeLayoutMode>;
