import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import PauseIcon from 'lucide-react-native/icons/pause';
import PlayIcon from 'lucide-react-native/icons/play';
import type { StoredPlayback } from '@/features/cards/episodes/playbackPresentation';
import {
  useEpisodePlaybackPresentation,
  type EpisodeSource,
} from '@/features/cards/episodes/useEpisodePlaybackPresentation';
import { useTranslation } from '@/locales/useTranslation';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { AppButton } from '@/ui/Button';
import { NAV_CIRCLE_SIZE } from '@/ui/header/detailTopNav';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { primitiveColors, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlayButtonLeadingAccessory } from './PlayButtonLeadingAccessory';
import { ProgressRing } from './ProgressRing';

type EpisodePlayButtonProps = {
  seq: number;
  source?: EpisodeSource;
  completed: boolean;
  playback: StoredPlayback | null;
  /** The caller is getting ready to play. */
  loading: boolean;
  /** There is nothing to play. */
  disabled: boolean;
  /** Starts the episode; called only while the player doesn't have it. */
  onPress: () => void;
  /** The round button of the collapsed header. */
  compact?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Plays, goes on and pauses, and shows how far the listener is. */
export function EpisodePlayButton({ compact = false, style, ...props }: EpisodePlayButtonProps) {
  const { t } = useTranslation();
  const { toggle } = usePlayerCommands();
  const { completed, playback, seq, source } = props;
  const player = useEpisodePlaybackPresentation(completed, playback, seq, source);
  const { listening, playing, progress } = player;
  const state: ButtonState = {
    disabled: props.disabled,
    busy: props.loading || player.loading,
    label: t(playing ? 'player.pause' : listening ? 'episode.resume' : 'episode.play'),
    listening,
    onPress: player.active && player.loaded ? toggle : props.onPress,
    playing,
    progress,
    progressText: listening ? t('library.states.listeningProgress', { progress: Math.round(progress) }) : undefined,
  };
  return compact ? <CompactButton {...state} /> : <FullButton {...state} style={style} />;
}

type ButtonState = {
  busy: boolean;
  disabled: boolean;
  label: string;
  listening: boolean;
  onPress: () => void;
  playing: boolean;
  progress: number;
  progressText: string | undefined;
};

function FullButton({
  busy,
  disabled,
  label,
  onPress,
  progressText,
  style,
  ...look
}: ButtonState & { style?: StyleProp<ViewStyle> }) {
  const { colors, isDark } = useAppTheme();
  return (
    <AppButton
      accessibilityValue={{ text: progressText }}
      disabled={disabled}
      label={label}
      leadingAccessory={
        <PlayButtonLeadingAccessory
          {...look}
          color={colors.background}
          icon={look.playing ? PauseIcon : PlayIcon}
          // The button has the colour of text, dark on light and light on dark: so its ring is the other theme's.
          progressColor={isDark ? primitiveColors.violet : primitiveColors.violetDark}
          trackColor={isDark ? 'rgba(23, 20, 29, 0.14)' : 'rgba(251, 250, 247, 0.24)'}
        />
      }
      loading={busy}
      onPress={onPress}
      style={[styles.button, style]}
      testID="episode-play"
    />
  );
}

function CompactButton({ busy, disabled, label, listening, onPress, playing, progress, progressText }: ButtonState) {
  const { colors, isDark } = useAppTheme();
  const isBlocked = disabled || busy;
  const Icon = playing ? PauseIcon : PlayIcon;
  return (
    <AppPressable
      accessibilityLabel={label}
      accessibilityState={{ busy, disabled: isBlocked }}
      accessibilityValue={{ text: progressText }}
      disabled={isBlocked}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [styles.box, isBlocked ? styles.blocked : pressed && styles.pressed]}
      testID="episode-compact-play"
    >
      {listening && !busy && (
        <View style={styles.ring}>
          <ProgressRing
            progress={progress}
            progressColor={colors.accent}
            size={COMPACT_SIZE}
            strokeWidth={2.25}
            trackColor={isDark ? 'rgba(255, 255, 255, 0.18)' : 'rgba(23, 20, 29, 0.14)'}
          />
        </View>
      )}
      <View style={[styles.disc, { backgroundColor: colors.foreground }]}>
        {busy ? (
          <LoadingIndicator color={colors.background} />
        ) : (
          <View style={!playing && styles.triangle}>
            <Icon color={colors.background} fill={colors.background} size={14} />
          </View>
        )}
      </View>
    </AppPressable>
  );
}

const COMPACT_SIZE = 44;

const styles = StyleSheet.create({
  blocked: { opacity: 0.46 },
  box: { alignItems: 'center', height: COMPACT_SIZE, justifyContent: 'center', width: COMPACT_SIZE },
  // Where the row is narrow, the label takes two lines, and the button stays as high as those beside it.
  button: { paddingHorizontal: spacing.xs, paddingVertical: spacing.xxs },
  disc: {
    alignItems: 'center',
    borderRadius: NAV_CIRCLE_SIZE / 2,
    height: NAV_CIRCLE_SIZE,
    justifyContent: 'center',
    width: NAV_CIRCLE_SIZE,
  },
  pressed: { opacity: 0.7 },
  ring: { left: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
  triangle: { transform: [{ translateX: 1.5 }] },
});
