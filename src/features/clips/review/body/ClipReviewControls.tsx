import SkipBackIcon from 'lucide-react-native/icons/skip-back';
import SkipForwardIcon from 'lucide-react-native/icons/skip-forward';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { PlaybackToggle } from '@/features/player/controls/PlaybackToggle';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import { formatPlaybackRate, normalizePlaybackRate } from '@/playback/playbackRates';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReviewPlayer } from '../useReviewPlayer';
import type { ReviewCommands } from './useReviewCommands';

type ClipReviewControlsProps = {
  commands: ReviewCommands;
  onSelectRate: () => void;
  review: ReviewPlayer;
  session: ClipReviewSession;
};

/** Speed, previous clip, play, next clip. */
export function ClipReviewControls({ commands, onSelectRate, review, session }: ClipReviewControlsProps) {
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
      <Control label={t('player.speed', { rate })} onPress={onSelectRate} testID="clip-review-speed">
        <AppText maxFontSizeMultiplier={1.2} style={styles.rate} variant="label">
          {formatPlaybackRate(rate)}
        </AppText>
      </Control>
      <Control label={t('player.previous')} testID="clip-review-prev" {...stepTo(currentIndex - 1)}>
        <SkipBackIcon color={colors.foreground} fill={colors.foreground} size={24} />
      </Control>
      <PlaybackToggle
        iconSize={26}
        loading={look.loading}
        onPress={commands.toggle}
        playing={look.playing}
        size={58}
        testID="clip-review-toggle"
      />
      <Control label={t('player.next')} testID="clip-review-next" {...stepTo(currentIndex + 1)}>
        <SkipForwardIcon color={colors.foreground} fill={colors.foreground} size={24} />
      </Control>
    </View>
  );
}

type ControlProps = {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  isDimmed?: boolean;
  testID: string;
  children: ReactNode;
};

function Control({ children, disabled, isDimmed, label, onPress, testID }: ControlProps) {
  return (
    <AppPressable
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.control, pressed && styles.pressed, isDimmed && styles.dimmed]}
      testID={testID}
    >
      {children}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  control: { alignItems: 'center', height: 44, justifyContent: 'center', width: 48 },
  controls: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-around', marginVertical: -7 },
  dimmed: { opacity: 0.28 },
  pressed: { opacity: 0.64 },
  rate: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'] },
});
