import MaximizeIcon from 'lucide-react-native/icons/maximize';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { VideoView } from '@/platform/video';
import type { PhoneVideoView } from '@/platform/video.types';
import type { PlaybackItem } from '@/playback/playbackItem';
import { usePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { usePlaybackLook } from '../controls/usePlaybackLook';
import type { PlayerSizes } from './playerSizes';
import type { MediaSlotMeasure } from './useMediaSlotMeasure';

type PlayerMediaProps = {
  item: PlaybackItem;
  layout: PlayerCardLayout;
  sizes: Pick<PlayerSizes, 'artwork' | 'isLow' | 'video'>;
  slot: MediaSlotMeasure['slot'];
};

/** Reserves the place for the cover or YouTube video, which the shell draws there. Other videos are drawn here. */
export function PlayerMedia({ item, layout, sizes, slot }: PlayerMediaProps) {
  if (item.mediaType === 'video') return <PlainVideo itemId={item.id} />;
  if (item.mediaType === 'youtube') {
    const size = layout === 'stack' ? [styles.stackVideo, { height: sizes.video }] : styles.video;
    return <View {...slot} collapsable={false} style={size} testID="player-youtube-slot" />;
  }
  const side = sizes.artwork;
  const size =
    layout === 'split'
      ? [styles.splitArtwork, { maxHeight: side, maxWidth: side }, sizes.isLow && styles.close]
      : [styles.stackArtwork, { height: side }];
  return <View {...slot} collapsable={false} style={[styles.artwork, size]} testID="player-artwork" />;
}

function PlainVideo({ itemId }: { itemId: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const player = usePlayerSelector(({ videoPlayer }) => videoPlayer);
  // The video player has one picture. While a clip plays, another view shows it.
  const isCurrent = usePlayerSelector(({ current }) => current?.id === itemId);
  const { loading: isLoading } = usePlaybackLook();
  const view = useRef<PhoneVideoView>(null);
  return (
    <View style={[styles.video, styles.videoFrame]}>
      {isCurrent && (
        <VideoView
          accessibilityLabel={t('player.video')}
          allowsPictureInPicture={false}
          contentFit="contain"
          fullscreenOptions={{ enable: true, orientation: 'landscape' }}
          nativeControls={false}
          player={player}
          ref={view}
          style={StyleSheet.absoluteFill}
        />
      )}
      <AppPressable
        accessibilityLabel={t('player.fullscreen')}
        disabled={isLoading || !isCurrent}
        onPress={() => {
          view.current?.enterFullscreen().catch(() => {}); // the video stays small
        }}
        style={({ pressed }) => [
          styles.fullscreen,
          { backgroundColor: colors.scrim },
          pressed && styles.pressed,
          (isLoading || !isCurrent) && styles.disabled,
        ]}
        testID="player-fullscreen"
      >
        <MaximizeIcon color={colors.onMedia} size={19} />
      </AppPressable>
    </View>
  );
}

const styles = StyleSheet.create({
  artwork: { alignSelf: 'center', borderRadius: radii.lg },
  close: { marginBottom: 0 },
  disabled: { opacity: 0.3 },
  fullscreen: {
    alignItems: 'center',
    borderRadius: radii.pill,
    bottom: spacing.sm,
    height: 40,
    justifyContent: 'center',
    position: 'absolute',
    right: spacing.sm,
    width: 40,
  },
  pressed: { opacity: 0.58 },
  /** Shrinks if the texts below it need the space. */
  stackArtwork: { aspectRatio: 1, flexShrink: 1, minHeight: 88 },
  stackVideo: { alignSelf: 'center', aspectRatio: 16 / 9, flexShrink: 1, minHeight: 88 },
  splitArtwork: {
    aspectRatio: 1,
    marginBottom: 8,
    width: '100%',
  },
  video: { aspectRatio: 16 / 9, width: '100%' },
  videoFrame: { backgroundColor: 'black', borderRadius: 14, overflow: 'hidden' },
});
