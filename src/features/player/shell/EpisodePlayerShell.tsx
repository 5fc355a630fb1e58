import { useIsFocused } from 'expo-router';
import { useDeferredValue } from 'react';
import { useWindowDimensions } from 'react-native';
import { useDerivedValue, type SharedValue } from 'react-native-reanimated';
import { usePlayerOverlay, usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { useEpisodePlayerSelector, usePlayerOverlayPresence } from '@/playback/player/usePlayer';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import { getClipReviewPlayerOffset, getMiniPlayerRowLeft, getMiniPlayerRowWidth } from '@/ui/layout/miniPlayerLayout';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { usePrefetchPlayerEpisodeDetail } from '../content/usePlayerEpisodeDetail';
import { PlayerScreen } from '../full/PlayerScreen';
import { EmptyQueueMiniPlayer } from '../mini/EmptyQueueMiniPlayer';
import { MiniPlayer } from '../mini/MiniPlayer';
import { ExpandedContent } from './ExpandedContent';
import { useMediaSlot } from './media/useMediaSlot';
import { getCollapsedRect, mixRects, type Rect } from './morph';
import { NextCover } from './media/NextCover';
import { PlayerScrim } from './PlayerScrim';
import { SharedArtwork } from './media/SharedArtwork';
import { SharedYoutubeVideo } from './media/SharedYoutubeVideo';
import { ShellSurface } from './ShellSurface';
import { useExpansion, type Expansion } from './useExpansion';
import { useExpandedPlayer } from './useExpandedPlayer';
import { usePlayerTint } from './tint/usePlayerTint';
import { useShellRules } from './useShellRules';

type EpisodePlayerShellProps = {
  blurTarget?: BlurTarget;
  /** How far the clip review's player has come in beside the row, 0 to 1. */
  clipReviewProgress: SharedValue<number>;
  /** From the window's bottom edge to the row's. */
  targetBottom: number;
};

/**
 * The surface of the episode player: a row above every screen, or the full player. One progress value moves its shape,
 * its cover and its content between the two.
 */
export function EpisodePlayerShell({ blurTarget, clipReviewProgress, targetBottom }: EpisodePlayerShellProps) {
  const episode = useEpisodePlayerSelector(({ current }) => current);
  const { episodePlayerVisible } = usePlayerOverlayPresence();
  const { closePlayer, openQueue } = usePlayerOverlay();
  const youtubeMiniVideoVisible = usePlayerSurface('youtubeMiniVideoVisible');
  const isFocused = useIsFocused();
  const insets = useInsetsOrNone();

  const presentation = useExpandedPlayer(episode);
  const { frame, isActive, isCard, isDocked } = presentation;
  useShellRules(episode, presentation.isDockable);
  usePrefetchPlayerEpisodeDetail(episode);

  const isYoutube = episode?.mediaType === 'youtube';
  const isMiniVideoVisible = isYoutube && youtubeMiniVideoVisible;
  const row = useRowPlace();
  const expansion = useExpansion({ ...row, clipReviewProgress, isActive, isMiniVideoVisible, targetBottom });
  const { collapsedWidth, progress } = expansion;
  const rect = useSurfaceRect(expansion, row.rowRight, frame);
  const { slot, place, setSlot } = useMediaSlot(presentation, episode, insets.top);
  const tint = usePlayerTint(episode?.artworkUrl ?? null);
  // The row is rendered first. The full player follows when nothing more urgent waits.
  const isScreenDue = useDeferredValue(true, false) || isActive;

  if (!episode && !episodePlayerVisible) return null;
  return (
    <>
      {isScreenDue && <NextCover />}
      {isCard && !isDocked && <PlayerScrim progress={progress} />}
      <ShellSurface blurTarget={blurTarget} expansion={expansion} frame={frame} rect={rect} tint={tint}>
        {episode && isScreenDue && (
          <ExpandedContent colors={tint.colors} isActive={isActive} isCard={isCard} progress={progress} size={frame}>
            <PlayerScreen
              active={isActive}
              dismissible={!isDocked}
              focused={isFocused}
              layout={presentation.layout}
              onClose={closePlayer}
              onContentHeightChange={presentation.setContentHeight}
              onMediaSlotLayout={setSlot}
              onOpenQueue={openQueue}
              presentation={isCard ? 'card' : 'fullscreen'}
              scrollOffset={expansion.scrollOffset}
              stackContentSize={presentation.stackContentSize}
              transitionProgress={progress}
            />
          </ExpandedContent>
        )}
        {!episode && <EmptyQueueMiniPlayer onOpenQueue={openQueue} width={collapsedWidth} />}
        {episode?.mediaType === 'audio' && (
          <SharedArtwork expansion={expansion} isActive={isActive} item={episode} place={place} />
        )}
        {isYoutube && (
          <SharedYoutubeVideo
            expansion={expansion}
            isActive={isActive}
            isMiniVideoVisible={isMiniVideoVisible}
            item={episode}
            slot={slot}
          />
        )}
        <MiniPlayer
          expanded={isActive}
          expansionProgress={progress}
          openPressProgress={expansion.press}
          sharedArtwork={episode?.mediaType === 'audio'}
          width={collapsedWidth}
        />
      </ShellSurface>
    </>
  );
}

function useRowPlace() {
  const { width } = useWindowDimensions();
  const sideInsets = useInsetsOrNone();
  const { navigationPlacement, windowClass } = useLayoutEnvironment();
  const options = { navigation: navigationPlacement, sideInsets };
  const rowWidth = getMiniPlayerRowWidth(width, windowClass, options);
  return {
    rowWidth,
    rowRight: getMiniPlayerRowLeft(width, windowClass, options) + rowWidth,
    clipReviewOffset: getClipReviewPlayerOffset(windowClass),
  };
}

/** Where the surface is now, between the row and the open player. */
function useSurfaceRect({ bottom, collapsedWidth, progress, videoReveal }: Expansion, right: number, open: Rect) {
  const window = useWindowDimensions();
  return useDerivedValue(() => {
    const row = getCollapsedRect({
      width: collapsedWidth.get(),
      right,
      bottom: bottom.get(),
      windowHeight: window.height,
      videoReveal: videoReveal.get(),
    });
    return mixRects(progress.get(), row, open);
  });
}
