import { StyleSheet, View } from 'react-native';
import type { ClipPlaybackMetadata } from '@/core/client/records/clips';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { PlaybackStateIcon } from '@/features/player/controls/PlaybackStateIcon';
import { PlayingPulse } from '@/features/player/controls/PlayingPulse';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReviewPlayer } from '../useReviewPlayer';

const COVER_SIZE = 38;

type ClipReviewQueueItemProps = {
  /** The player is loading a clip. */
  disabled: boolean;
  /** Only for the current clip. */
  look: ReviewPlayer['look'] | null;
  /** Missing until the review's details have been read, and if that failed. */
  metadata?: ClipPlaybackMetadata;
  onPress: () => void;
  /** It could not be played. */
  skipped: boolean;
};

export function ClipReviewQueueItem({ disabled, look, metadata, onPress, skipped }: ClipReviewQueueItemProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const fontScale = useTextScale();
  const title = metadata?.title ?? t('clipReview.unavailable');
  return (
    <AppPressable
      accessibilityLabel={t('clipReview.playItem', { title })}
      accessibilityState={{ selected: look !== null }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        look && { backgroundColor: colors.cardSecondary },
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.cover}>
        <Artwork imageUrl={metadata?.cover} style={styles.picture} />
        {look && (
          <>
            <View style={[styles.picture, styles.layer, { backgroundColor: colors.scrim }]} />
            <PlayingPulse
              active={look.playing && !look.loading}
              borderRadius={radii.sm}
              color={colors.foreground}
              size={COVER_SIZE}
            />
            <View style={styles.layer}>
              <PlaybackStateIcon color={colors.onMedia} size={15} {...look} />
            </View>
          </>
        )}
      </View>
      <View style={styles.texts}>
        <AppText numberOfLines={fontScale > growth.little ? 2 : 1} style={styles.title} variant="label">
          {title}
        </AppText>
        <AppText color="muted" numberOfLines={1} variant="caption">
          {skipped
            ? t('clipReview.skipped')
            : metadata
              ? t('clipReview.sourceEpisode', { episode: metadata.episodeTitle, podcast: metadata.podcastName })
              : t('clipReview.tapToRetry')}
        </AppText>
      </View>
      {metadata && (
        <AppText color="muted" maxFontSizeMultiplier={growth.half} style={styles.time} variant="caption">
          {formatPlaybackTime(metadata.point)}
        </AppText>
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  cover: { height: COVER_SIZE, width: COVER_SIZE },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  picture: { borderRadius: radii.sm, height: COVER_SIZE, width: COVER_SIZE },
  pressed: { opacity: 0.64 },
  row: {
    alignItems: 'center',
    borderRadius: 13,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 56,
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.xs,
  },
  texts: { flex: 1 },
  time: { fontVariant: ['tabular-nums'] },
  title: { fontSize: 14.5 },
});
