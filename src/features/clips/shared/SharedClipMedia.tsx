/*
 * Shows the media part of a shared clip's page, driven by the `playback` value that the page
 * passes in. A video has a poster until its clip is the player's current item, and then the live
 * picture takes its place. The seek bar appears at that moment too, for audio as well as video.
 * ClipSeek reads the player by itself, while the poster only calls `press`.
 */
import { StyleSheet, View } from 'react-native';
import PlayIcon from 'lucide-react-native/icons/play';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { Foldable } from '@/features/cards/Foldable';
import { PlayerVideo } from '@/features/player/controls/PlayerVideo';
import { PlaybackSeekBar } from '@/features/player/seek/PlaybackSeekBar';
import { usePlaybackSeek } from '@/features/player/seek/usePlaybackSeek';
import { usePlaybackTime } from '@/features/player/seek/usePlaybackTime';
import { useTranslation } from '@/locales/useTranslation';
import type { PlaybackItem } from '@/playback/playbackItem';
import { usePlayerCommands, usePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SharedClipPlayback } from './useSharedClipPlayback';

type SharedClipMediaProps = { item: PlaybackItem; playback: SharedClipPlayback };

/** The picture of a video, and the place in the clip once it has been started. Play and pause are in the page's header. */
export function SharedClipMedia({ item, playback }: SharedClipMediaProps) {
  const { t } = useTranslation();
  // `hasFailed` is already limited to the current item, so an error of something else in the
  // player isn't shown here.
  const { hasFailed, isCurrent, press } = playback;
  const isVideo = item.mediaType === 'video';
  // Audio has no poster, so before the start there is nothing to show, and returning null also
  // avoids the padding of an empty `media` view.
  if (!isVideo && !isCurrent) return null;
  return (
    <View style={styles.media}>
      {isVideo && (isCurrent ? <PlayerVideo itemId={item.id} /> : <Poster item={item} onPress={press} />)}
      {isCurrent && (
        <Foldable unfolds>
          <ClipSeek item={item} />
        </Foldable>
      )}
      {hasFailed && (
        <AppText accessibilityLiveRegion="polite" color="danger" variant="caption">
          {t('clipReview.errors.playFailed')}
        </AppText>
      )}
    </View>
  );
}

/**
 * A component of its own, so that a change of the playback time renders the seek bar again and not
 * the video beside it.
 */
function ClipSeek({ item }: { item: PlaybackItem }) {
  const { seekBy, seekTo } = usePlayerCommands();
  // The player's duration is used once it is above 0. Before that the item's own is taken: with 0
  // in the player and 45 in the item, the bar is 45 seconds long. If both are unknown, it is 0.
  const duration = usePlayerSelector(({ status }) => status.duration);
  const seek = usePlaybackSeek({
    currentTime: usePlaybackTime(({ readValue }) => readValue().status.currentTime),
    duration: duration > 0 ? duration : (item.duration ?? 0),
    seekBy,
    seekTo,
  });
  return <PlaybackSeekBar seek={seek} testID="shared-clip-seek" />;
}

/**
 * `press` is null while there is no item, hence the optional call. The arrow function also keeps
 * the press event from being passed on.
 */
function Poster({ item, onPress }: { item: PlaybackItem; onPress: SharedClipPlayback['press'] }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable accessibilityLabel={t('player.play')} onPress={() => onPress?.()} style={styles.poster}>
      <Artwork imageUrl={item.artworkUrl} style={styles.cover} />
      <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.scrim }]} />
      <PlayIcon color={colors.onMedia} fill={colors.onMedia} size={44} />
    </AppPressable>
  );
}

/**
 * At a width of 320 the poster is 180 high and its square cover 320, so 70 is cut off at the top
 * and at the bottom.
 */
const styles = StyleSheet.create({
  /** Covers are square. The middle of this one fills the picture's place. */
  cover: { aspectRatio: 1, position: 'absolute', width: '100%' },
  media: { gap: spacing.xs, paddingTop: spacing.lg },
  poster: {
    alignItems: 'center',
    aspectRatio: 16 / 9,
    borderRadius: 14,
    justifyContent: 'center',
    overflow: 'hidden',
    width: '100%',
  },
});
