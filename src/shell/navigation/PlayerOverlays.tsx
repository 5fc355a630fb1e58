/*
 * Stacks the player's surfaces in one layer that fills the window: the keyboard shortcuts, the
 * clip review's mini player, the episode player and the queue. The distance from the bottom edge
 * is computed once and given to both players, so that they rest at the same height. The visibility
 * of a clip review reaches the episode player as a gliding progress value.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ClipReviewMiniPlayer } from '@/features/player/mini/ClipReviewMiniPlayer';
import { EpisodePlayerShell } from '@/features/player/shell/EpisodePlayerShell';
import { PlaybackKeyboardShortcuts } from '@/features/player/keyboard/PlaybackKeyboardShortcuts';
import { EASE_IN_OUT, useGlide } from '@/features/player/shell/useGlide';
import { usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { usePlayerOverlayPresence } from '@/playback/player/usePlayer';
import { supportsBoxShadow } from '@/ui/drawing/boxShadow';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { appLayers, elevations } from '@/ui/layers';
import { useMainNavigationPlacement } from '@/ui/layout/environment';
import { getPlayerOverlayBottom, getRailTabBarBottom } from '@/ui/layout/shellBars';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { QueueSheet } from './QueueSheet';

type PlayerOverlaysProps = {
  blurTarget?: BlurTarget;
  /** The mini player then lies above the tab bar. */
  insideTabs: boolean;
};

/** The player and the queue, above every page of the app stack. */
export const PlayerOverlays = memo(function PlayerOverlays({ blurTarget, insideTabs }: PlayerOverlaysProps) {
  // An open player removes the clip review's mini player from the tree, while the episode player
  // stays mounted in either state.
  const playerOpen = usePlayerSurface('playerOpen');
  const { clipReviewVisible } = usePlayerOverlayPresence();
  const clipReviewProgress = useGlide(clipReviewVisible ? 1 : 0, EASE_IN_OUT);
  const isBesideRail = useMainNavigationPlacement() === 'rail';
  const { bottom: inset } = useInsetsOrNone();
  // Beside the rail there is no tab bar along the bottom, so insideTabs does not matter, and the
  // player lines up with the rail's lower edge.
  const bottom = isBesideRail ? getRailTabBarBottom(inset) : getPlayerOverlayBottom(inset, insideTabs);
  return (
    <View style={styles.layer}>
      <PlaybackKeyboardShortcuts />
      {!playerOpen && <ClipReviewMiniPlayer blurTarget={blurTarget} bottom={bottom} />}
      <EpisodePlayerShell blurTarget={blurTarget} clipReviewProgress={clipReviewProgress} targetBottom={bottom} />
      <QueueSheet />
    </View>
  );
});

/**
 * The layer covers the whole window. With box-none it takes no touches itself, so those that miss
 * its children reach the pages below.
 */
const styles = StyleSheet.create({
  /**
   * Without box shadows, old phones draw views with an elevation above all others: the tab bar would cover an open
   * player.
   */
  layer: {
    ...StyleSheet.absoluteFill,
    elevation: supportsBoxShadow() ? 0 : elevations.player,
    pointerEvents: 'box-none',
    zIndex: appLayers.player,
  },
});
