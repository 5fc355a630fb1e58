/*
 * Shows the video player's picture in a 16:9 frame with a button for full screen. The picture is
 * mounted only while the given item is the current one; the frame and its button stay, so the
 * layout does not move when another item takes over. The native controls are off, and the button
 * reaches the view through a ref.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import MaximizeIcon from 'lucide-react-native/icons/maximize';
import { useTranslation } from '@/locales/useTranslation';
import { VideoView } from '@/platform/video';
import type { PhoneVideoView } from '@/platform/video.types';
import { usePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { usePlaybackLook } from './usePlaybackLook';

/**
 * The picture of a video that the player plays; not of YouTube. The video player has one picture, so this frame is black
 * while another item plays.
 */
export function PlayerVideo({ itemId }: { itemId: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // Selects the function and not the player; it is called only when the picture is rendered.
  const getVideoPlayer = usePlayerSelector((player) => player.getVideoPlayer);
  const isCurrent = usePlayerSelector(({ current }) => current?.id === itemId);
  // This is the state of the episode player, whichever item it plays, so the button also has to
  // check `isCurrent`.
  const { loading: isLoading } = usePlaybackLook();
  // Null while another item plays, because the view is then not mounted.
  const view = useRef<PhoneVideoView>(null);
  return (
    <View style={styles.frame}>
      {isCurrent && (
        <VideoView
          accessibilityLabel={t('player.video')}
          allowsPictureInPicture={false}
          contentFit="contain"
          fullscreenOptions={{ enable: true, orientation: 'landscape' }}
          nativeControls={false}
          player={getVideoPlayer()}
          ref={view}
          style={StyleSheet.absoluteFill}
        />
      )}
      <AppPressable
        accessibilityLabel={t('player.fullscreen')}
        disabled={isLoading || !isCurrent}
        onPress={() => {
          // With no view mounted, the optional chaining skips the `catch` as well.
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

/**
 * `overflow: 'hidden'` clips the picture to the frame's rounded corners. `contain` keeps the whole
 * picture visible, so a video that is not 16:9 shows the black background beside it.
 */
const styles = StyleSheet.create({
  disabled: { opacity: 0.3 },
  frame: { aspectRatio: 16 / 9, backgroundColor: 'black', borderRadius: 14, overflow: 'hidden', width: '100%' },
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
});
