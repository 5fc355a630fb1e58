/*
 * Connects the YouTube view to the player's store and places it for the current state of the
 * shell. Rate and the wish to play flow from the store into the view, while its controller and
 * status flow back. The place is computed from progress, reveal, row width and scroll offset, so
 * the same mounted view serves every state.
 */
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { YoutubePlayerView } from '@/playback/youtube/YoutubePlayerView';
import { AppPressable } from '@/ui/AppPressable';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PlayerMediaSlot } from './mediaSlot';
import { getYoutubePlace } from './youtubePlace';
import type { Expansion } from '../useExpansion';

type SharedYoutubeVideoProps = {
  expansion: Expansion;
  isActive: boolean;
  isMiniVideoVisible: boolean;
  item: PlaybackItem;
  /**
   * Sets the layout size of the view. Moving to the row changes only transform, opacity and
   * corners, so the video is not laid out again on the way.
   */
  slot: PlayerMediaSlot;
};

/**
 * One view for the whole episode: hidden in the row, above it as the mini video, or in the full player. It is moved
 * because a new view would start the video again.
 */
export function SharedYoutubeVideo(props: SharedYoutubeVideoProps) {
  const { expansion, isActive, isMiniVideoVisible, item, slot } = props;
  const { collapsedWidth, progress, scrollOffset, videoReveal } = expansion;
  const { colors } = useAppTheme();
  const { openPlayer } = usePlayerOverlay();
  const rate = useEpisodePlayerSelector((player) => player.rate);
  const shouldPlay = useEpisodePlayerSelector((player) => player.youtubeShouldPlay);
  const setController = useEpisodePlayerSelector((player) => player.setYoutubeController);
  const updateStatus = useEpisodePlayerSelector((player) => player.updateYoutubeStatus);

  // The slot is given for unscrolled content, so the scroll offset is taken off here: a slot at
  // 100 scrolled by 30 is placed from 70.
  const flying = useAnimatedStyle(() => {
    const place = getYoutubePlace({
      progress: progress.get(),
      reveal: videoReveal.get(),
      rowWidth: collapsedWidth.get(),
      slot: { ...slot, y: slot.y - scrollOffset.get() },
    });
    return {
      borderBottomLeftRadius: place.bottomRadius,
      borderBottomRightRadius: place.bottomRadius,
      borderTopLeftRadius: place.topRadius,
      borderTopRightRadius: place.topRadius,
      opacity: place.opacity,
      transform: [{ translateX: place.x }, { translateY: place.y }, { scale: place.scale }],
    };
  });

  // In the mini state a pressable lies over the video, so a tap opens the player instead of
  // reaching the video's own controls. With the full player open it is unmounted and the video
  // gets the touches. In the plain row the whole view takes none.
  return (
    <Animated.View
      style={[
        styles.video,
        { backgroundColor: colors.foreground, height: slot.height, width: slot.width },
        { pointerEvents: isActive || isMiniVideoVisible ? 'auto' : 'none' },
        flying,
      ]}
      testID="player-youtube"
    >
      <YoutubePlayerView
        item={item}
        onControllerChange={setController}
        onStatusChange={updateStatus}
        rate={rate}
        shouldPlay={shouldPlay}
      />
      {isMiniVideoVisible && !isActive && (
        <AppPressable
          accessibilityLabel={item.title}
          onPress={openPlayer}
          style={StyleSheet.absoluteFill}
          testID="mini-video-open"
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  video: { left: 0, overflow: 'hidden', position: 'absolute', top: 0 },
});
