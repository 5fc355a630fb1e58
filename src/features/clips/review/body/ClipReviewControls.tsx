import SkipBackIcon from 'lucide-react-native/icons/skip-back';
import SkipForwardIcon from 'lucide-react-native/icons/skip-forward';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlaybackToggle } from '@/features/player/controls/PlaybackToggle';
import { useTranslation } from '@/locales/useTranslation';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import { formatPlaybackRate, normalizePlaybackRate } from '@/playback/playbackRates';
import { AppText } from '@/ui/AppText';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReviewPlayer } from '../useReviewPlayer';
import { ReviewControl } from './ReviewControl';
import type { ReviewCommands } from './useReviewCommands';

type ClipReviewControlsProps = {
  commands: ReviewCommands;
  onSelectRate: () => void;
  review: ReviewPlayer;
  session: ClipReviewSession;
  /** Further controls at the end of the row. */
  children?: ReactNode;
};

/** Speed, previous clip, play, next clip. */
export function ClipReviewControls({ children, commands, onSelectRate, review, session }: ClipReviewControlsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { busy, look } = review;
  const { clipIds, currentIndex } = session;
  const rate = normalizePlaybackRate(review.rate);
  const stepTo = (index: number) => ({
    disabled: busy || !(index in clipIds),
    isDimmed: look.loading || !(index in clipIds),
    onPress: () => commands.select(index),
  });
  return (
    <View style={styles.controls}>
      <ReviewControl label={t('player.speed', { rate })} onPress={onSelectRate} testID="clip-review-speed">
        <AppText maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.rate} variant="label">
          {formatPlaybackRate(rate)}
        </AppText>
      </ReviewControl>
      <ReviewControl label={t('player.previous')} testID="clip-review-prev" {...stepTo(currentIndex - 1)}>
        <SkipBackIcon color={colors.foreground} fill={colors.foreground} size={24} />
      </ReviewControl>
      <PlaybackToggle
        iconSize={26}
        loading={look.loading}
        onPress={commands.toggle}
        playing={look.playing}
        size={58}
        testID="clip-review-toggle"
      />
      <ReviewControl label={t('player.next')} testID="clip-review-next" {...stepTo(currentIndex + 1)}>
        <SkipForwardIcon color={colors.foreground} fill={colors.foreground} size={24} />
      </ReviewControl>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  /** The ring around the play button uses the gaps between the rows. */
  controls: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-around', marginVertical: -7 },
  rate: { fontVariant: ['tabular-nums'] },
});
