import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import type { PlaybackItem } from '@/playback/playbackItem';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { VisibilityContext } from '@/ui/VisibilityContext';
import { CoverPlaybackState } from '../../controls/CoverPlaybackState';
import { usePlaybackLook } from '../../controls/usePlaybackLook';
import { MINI_ARTWORK_SIZE } from '../../mini/miniPlayerStyles';
import { ChangingCover } from './ChangingCover';
import type { PlayerMediaSlot } from './mediaSlot';
import { mix, partOf } from '../morph';
import type { Expansion } from '../useExpansion';

/** Where the row leaves room for the cover. */
const ROW_X = 6;
const ROW_Y = 7;

type SharedArtworkProps = {
  expansion: Expansion;
  /** The full player is open. */
  isActive: boolean;
  item: PlaybackItem;
  /** Where the open player shows it. */
  place: SharedValue<PlayerMediaSlot>;
};

/** The cover. It moves between the row and the full player, and scrolls with the full player's content. */
export const SharedArtwork = memo(function SharedArtwork({ expansion, isActive, item, place }: SharedArtworkProps) {
  const { progress, scrollOffset } = expansion;
  const { colors } = useAppTheme();
  const { loading, playing } = usePlaybackLook();

  // Laid out at the size of its place. Opening and closing only move and scale it.
  const flying = useAnimatedStyle(() => {
    const p = progress.get();
    const { x, y, width, height } = place.get();
    const scale = width > 0 ? mix(p, MINI_ARTWORK_SIZE, width) / width : 1;
    return {
      borderRadius: mix(p, radii.sm, radii.lg) / scale,
      height,
      transform: [{ translateX: mix(p, ROW_X, x) }, { translateY: mix(p, ROW_Y, y - scrollOffset.get()) }, { scale }],
      width,
    };
  });
  const onRowOnly = useAnimatedStyle(() => ({ opacity: 1 - partOf(progress.get(), 0, 0.28) }));
  const atRest = useAnimatedStyle(() => ({ opacity: progress.get() <= 0 ? 1 : 0 }));
  const centred = useAnimatedStyle(() => {
    const p = progress.get();
    const { x, y, width } = place.get();
    const inset = (mix(p, MINI_ARTWORK_SIZE, width) - MINI_ARTWORK_SIZE) / 2;
    return {
      transform: [
        { translateX: mix(p, ROW_X, x) + inset },
        { translateY: mix(p, ROW_Y, y - scrollOffset.get()) + inset },
      ],
    };
  });

  const cover = [styles.cover, flying];
  return (
    <>
      <Animated.View style={cover} testID="player-shared-artwork">
        <ChangingCover accessibilityLabel={item.title} imageUrl={item.artworkUrl} />
      </Animated.View>
      {/* A phone scales large pictures down poorly. So the row shows a small copy while it is at rest. */}
      <Animated.View aria-hidden style={[styles.small, atRest]}>
        <ChangingCover imageUrl={item.artworkUrl} />
      </Animated.View>
      <Animated.View style={[cover, { backgroundColor: colors.scrim }, onRowOnly]} />
      <Animated.View style={[styles.state, centred, onRowOnly]}>
        <VisibilityContext value={!isActive}>
          <CoverPlaybackState loading={loading} playing={playing} />
        </VisibilityContext>
      </Animated.View>
    </>
  );
});

const styles = StyleSheet.create({
  cover: {
    left: 0,
    overflow: 'hidden',
    pointerEvents: 'none',
    position: 'absolute',
    top: 0,
    transformOrigin: 'top left',
  },
  small: {
    borderRadius: radii.sm,
    height: MINI_ARTWORK_SIZE,
    left: ROW_X,
    overflow: 'hidden',
    pointerEvents: 'none',
    position: 'absolute',
    top: ROW_Y,
    width: MINI_ARTWORK_SIZE,
  },
  state: {
    height: MINI_ARTWORK_SIZE,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    top: 0,
    width: MINI_ARTWORK_SIZE,
  },
});
