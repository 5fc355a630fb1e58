import { memo } from 'react';
import TvPlayIcon from 'lucide-react-native/icons/tv-minimal-play';
import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, withTiming, type SharedValue } from 'react-native-reanimated';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerOverlay, usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { unseenStyle } from '@/platform/unseen';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion, radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CoverPlaybackState } from '../controls/CoverPlaybackState';
import { getPlaybackToggleLabel } from '../controls/playbackToggleLabel';
import { usePlaybackLook } from '../controls/usePlaybackLook';
import { MarqueeTitle } from './MarqueeTitle';
import { MiniClipButton } from './MiniClipButton';
import { MINI_ARTWORK_SIZE, MINI_FONT_SCALE, miniPlayerStyles } from './miniPlayerStyles';
import { MiniProgress } from './MiniProgress';

/** At this progress the row is invisible. */
const VANISHED_AT = 0.34;

type MiniPlayerProps = {
  /** The full player covers the row or is opening. */
  expanded: boolean;
  expansionProgress: SharedValue<number>;
  /** Moved to 1 while a finger holds the title. */
  openPressProgress: SharedValue<number>;
  /** The shell draws the cover, and takes it along into the full player. */
  sharedArtwork: boolean;
  width: SharedValue<number>;
};

/** The current episode, in a row over every screen. */
export const MiniPlayer = memo(function MiniPlayer(props: MiniPlayerProps) {
  const item = useEpisodePlayerSelector(({ current }) => current);
  return item?.owner === 'episode' ? <EpisodeRow {...props} item={item} /> : null;
});

function EpisodeRow({
  expanded,
  expansionProgress,
  item,
  openPressProgress,
  sharedArtwork,
  width,
}: MiniPlayerProps & { item: PlaybackItem }) {
  const leaving = useAnimatedStyle(() => {
    const expansion = expansionProgress.get();
    return {
      ...unseenStyle(expansion >= VANISHED_AT),
      opacity: interpolate(expansion, [0, VANISHED_AT], [1, 0], 'clamp'),
      transform: [{ translateY: interpolate(expansion, [0, VANISHED_AT], [0, -18], 'clamp') }],
      width: width.get(),
    };
  });
  return (
    <Animated.View
      aria-hidden={expanded}
      importantForAccessibility={expanded ? 'no-hide-descendants' : 'auto'}
      style={[miniPlayerStyles.row, leaving, { pointerEvents: expanded ? 'none' : 'auto' }]}
      testID="mini-player"
    >
      <MiniProgress expansion={expansionProgress} />
      <PlayButton artworkUrl={item.artworkUrl} hasArtwork={!sharedArtwork} />
      <TitleArea isPassing={!expanded} item={item} openPressProgress={openPressProgress} />
      {item.mediaType === 'youtube' && <VideoToggle />}
      {!item.offline && <MiniClipButton />}
    </Animated.View>
  );
}

/** The cover itself is the button. */
function PlayButton({ artworkUrl, hasArtwork }: { artworkUrl: string | null; hasArtwork: boolean }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const toggle = useEpisodePlayerSelector((player) => player.toggle);
  const { loading, playing } = usePlaybackLook();
  return (
    <AppPressable
      accessibilityLabel={t(getPlaybackToggleLabel({ loading, playing }))}
      accessibilityState={{ busy: loading }}
      disabled={loading}
      onPress={toggle}
      style={({ pressed }) => [
        miniPlayerStyles.tile,
        pressed && miniPlayerStyles.pressed,
        loading && miniPlayerStyles.disabled,
      ]}
      testID="mini-player-toggle"
    >
      {hasArtwork && (
        <>
          <Artwork imageUrl={artworkUrl} style={styles.artwork} />
          <View style={[styles.veil, { backgroundColor: colors.scrim }]} />
          <CoverPlaybackState loading={loading} playing={playing} />
        </>
      )}
    </AppPressable>
  );
}

type TitleAreaProps = { isPassing: boolean; item: PlaybackItem; openPressProgress: SharedValue<number> };

function TitleArea({ isPassing, item, openPressProgress }: TitleAreaProps) {
  const { t } = useTranslation();
  const { reduceMotion } = useAppMotion();
  const { openPlayer } = usePlayerOverlay();
  const title = item.title || t('common.untitledEpisode');
  const press = (progress: number) =>
    openPressProgress.set(withTiming(progress, { duration: reduceMotion ? 0 : motion.fast }));
  return (
    <AppPressable
      accessibilityLabel={t('player.open', { title })}
      onPress={openPlayer}
      onPressIn={() => press(1)}
      onPressOut={() => press(0)}
      style={[miniPlayerStyles.texts, styles.titleArea]}
      testID="mini-player-open"
    >
      <MarqueeTitle active={isPassing} text={title} />
      <AppText color="muted" maxFontSizeMultiplier={MINI_FONT_SCALE} numberOfLines={1} variant="caption">
        {item.subtitle}
      </AppText>
    </AppPressable>
  );
}

function VideoToggle() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { toggleYoutubeMiniVideo } = usePlayerOverlay();
  const isVisible = usePlayerSurface('youtubeMiniVideoVisible');
  return (
    <AppPressable
      accessibilityLabel={t(isVisible ? 'player.hideVideo' : 'player.showVideo')}
      accessibilityState={{ selected: isVisible }}
      onPress={toggleYoutubeMiniVideo}
      style={({ pressed }) => [
        miniPlayerStyles.tile,
        isVisible && { backgroundColor: colors.accentSoft },
        pressed && miniPlayerStyles.pressed,
      ]}
      testID="mini-player-video"
    >
      <TvPlayIcon color={isVisible ? colors.accent : colors.foreground} size={20} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  artwork: { borderRadius: radii.sm, height: MINI_ARTWORK_SIZE, width: MINI_ARTWORK_SIZE },
  /** The white sign on it is readable on a light cover, too. */
  veil: { ...StyleSheet.absoluteFill, borderRadius: radii.sm, pointerEvents: 'none' },
  titleArea: { height: MINI_ARTWORK_SIZE, justifyContent: 'center' },
});
