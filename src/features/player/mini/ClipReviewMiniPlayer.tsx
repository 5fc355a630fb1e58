import { useRouter } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, FadeInLeft, FadeOutLeft, useAnimatedStyle } from 'react-native-reanimated';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { PlayerGlass, usePlayerGlassShadow, type BlurTarget } from '@/ui/glass/PlayerGlass';
import { appLayers } from '@/ui/layers';
import { useLayoutEnvironment } from '@/ui/layout/environment';
import {
  CLIP_REVIEW_LABEL_HEIGHT,
  CLIP_REVIEW_MINI_PLAYER_HEIGHT,
  CLIP_REVIEW_MINI_PLAYER_WIDTH,
  getMiniPlayerRowLeft,
  getMiniPlayerRowWidth,
} from '@/ui/layout/miniPlayerLayout';
import { useAppMotion } from '@/ui/MotionProvider';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { motion, radii, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CoverPlaybackState } from '../controls/CoverPlaybackState';
import { EASE_OUT, useGlide } from '../shell/useGlide';

const RADIUS = 14;
/** Ease-in-out cubic, in the only form that entering views take in a browser too. */
const EASING = Easing.bezier(0.65, 0, 0.35, 1);

type ClipReviewMiniPlayerProps = { blurTarget?: BlurTarget; bottom: number };

/** The player of a running clip review, beside the episode's row. */
export function ClipReviewMiniPlayer(props: ClipReviewMiniPlayerProps) {
  const isReviewing = usePlayerSelector(({ clipReview }) => clipReview !== null);
  return isReviewing ? <ClipReviewTile {...props} /> : null;
}

function ClipReviewTile({ blurTarget, bottom }: ClipReviewMiniPlayerProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const { imageUrl, loading, playing } = useReviewedClip();
  const shadow = usePlayerGlassShadow();
  const { corners, left } = useTilePlace();
  const height = useGlide(bottom, EASE_OUT);
  const gliding = useAnimatedStyle(() => ({ bottom: height.get() }));

  return (
    <Animated.View
      entering={reduceMotion ? undefined : FadeInLeft.duration(motion.standard).easing(EASING)}
      exiting={reduceMotion ? undefined : FadeOutLeft.duration(motion.standard).easing(EASING)}
      style={[styles.tile, corners, shadow, { left }, gliding]}
      testID="clip-review-mini-player"
    >
      <AppPressable
        accessibilityLabel={t('clipReview.open')}
        accessibilityState={{ busy: loading }}
        onPress={() => router.push('/clip-review')}
        testID="clip-review-mini-open"
      >
        {({ pressed }) => (
          <>
            <PlayerGlass
              blurTarget={blurTarget}
              borderColor={pressed ? colors.hoverBorder : undefined}
              borderRadius={corners}
            />
            {pressed && <View style={[styles.fill, corners, { backgroundColor: colors.hoverSurfaceStrong }]} />}
            <View style={styles.label}>
              <AppText color="muted" maxFontSizeMultiplier={1.1} fits={1} style={styles.labelText}>
                {t('clipReview.title')}
              </AppText>
            </View>
            <View style={styles.body} testID="clip-review-mini-body">
              <View style={[styles.artwork, pressed && !reduceMotion && styles.artworkPressed]}>
                <View style={[styles.fill, styles.cover, { backgroundColor: colors.cardSecondary }]}>
                  {imageUrl ? (
                    <Artwork imageUrl={imageUrl} style={StyleSheet.absoluteFill} />
                  ) : (
                    <AppText allowFontScaling={false} color="muted" style={styles.initials}>
                      {t('clipReview.shortTitle')}
                    </AppText>
                  )}
                  <View style={[styles.fill, { backgroundColor: colors.scrim }]} />
                </View>
                <CoverPlaybackState loading={loading} playing={playing} />
              </View>
            </View>
          </>
        )}
      </AppPressable>
    </Animated.View>
  );
}

/** On a phone it touches the window's edge. In a wider window it is at one end of the row. */
function useTilePlace() {
  const { width } = useWindowDimensions();
  const insets = useInsetsOrNone();
  const { docked } = usePlayerDock();
  const { navigationPlacement: navigation, windowClass } = useLayoutEnvironment();
  if (windowClass === 'compact') {
    return { corners: { borderBottomRightRadius: RADIUS, borderTopRightRadius: RADIUS }, left: insets.left };
  }
  const options = { navigation, sideInsets: insets };
  const rowLeft = getMiniPlayerRowLeft(width, windowClass, options);
  const room = getMiniPlayerRowWidth(width, windowClass, options) - CLIP_REVIEW_MINI_PLAYER_WIDTH;
  const offset = !docked ? 0 : navigation === 'sidebar' ? room / 2 : room;
  return { corners: { borderRadius: RADIUS }, left: rowLeft + offset };
}

/** The current clip of a running review. */
function useReviewedClip() {
  const clipId = usePlayerSelector(({ clipReview }) => clipReview?.clipIds[clipReview.currentIndex] ?? null);
  const current = usePlayerSelector((player) => player.current);
  const isBusy = usePlayerSelector(({ clipReviewBusy }) => clipReviewBusy);
  const status = {
    loading: usePlayerSelector((player) => player.status.loading),
    playing: usePlayerSelector((player) => player.status.playing),
  };
  const metadata = usePlayerSelector(({ clipReviewMetadata }) => clipReviewMetadata);

  const isLoaded = clipId !== null && current?.owner === 'clip' && current.clipId === clipId;
  const cover = metadata.find(({ id }) => id === clipId)?.cover;
  return {
    imageUrl: cover || (isLoaded ? current.artworkUrl : null),
    loading: isBusy || (isLoaded && status.loading),
    playing: isLoaded && status.playing,
  };
}

const styles = StyleSheet.create({
  artwork: { height: 44, width: 44 },
  artworkPressed: { transform: [{ scale: 0.95 }] },
  body: { alignItems: 'center', height: CLIP_REVIEW_MINI_PLAYER_HEIGHT, justifyContent: 'center' },
  cover: { alignItems: 'center', borderRadius: radii.sm, justifyContent: 'center', overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  initials: { fontFamily: typography.bold, fontSize: 11, letterSpacing: 0.8 },
  label: { alignItems: 'center', height: CLIP_REVIEW_LABEL_HEIGHT, justifyContent: 'flex-end', paddingHorizontal: 2 },
  labelText: { fontSize: 9, lineHeight: 11 },
  tile: { position: 'absolute', width: CLIP_REVIEW_MINI_PLAYER_WIDTH, zIndex: appLayers.player },
});
