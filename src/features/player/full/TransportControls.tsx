import ListMusicIcon from 'lucide-react-native/icons/list-music';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { effectivePlaybackRate, formatPlaybackRate } from '@/playback/playbackRates';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlaybackToggle } from '../controls/PlaybackToggle';
import { SkipIntervalIcon } from '../controls/SkipIntervalIcon';
import { usePlaybackLook } from '../controls/usePlaybackLook';
import { skips } from '../skips';
import type { PlayerSizes } from './playerSizes';

type ControlProps = {
  children: ReactNode;
  disabled?: boolean;
  label: string;
  onPress: () => void;
  size: number;
  testID?: string;
};

function PlayerControl({ children, disabled = false, label, onPress, size, testID }: ControlProps) {
  return (
    <AppPressable
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={4}
      onPress={onPress}
      style={({ pressed }) => [
        styles.control,
        { height: size, width: size },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
      testID={testID}
    >
      {children}
    </AppPressable>
  );
}

export function SpeedControl({ onPress, sizes }: { onPress: () => void; sizes: PlayerSizes }) {
  const { t } = useTranslation();
  const rate = useEpisodePlayerSelector((player) => effectivePlaybackRate(player.rate, player.current?.mediaType));
  return (
    <PlayerControl label={t('player.speed', { rate })} onPress={onPress} size={sizes.control} testID="player-speed">
      <AppText maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.rate} variant="label">
        {formatPlaybackRate(rate)}
      </AppText>
    </PlayerControl>
  );
}

export function SkipControl({ direction, sizes }: { direction: keyof typeof skips; sizes: PlayerSizes }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const seekBy = useEpisodePlayerSelector((player) => player.seekBy);
  const { loading: isLoading } = usePlaybackLook();
  const { label, seconds, step } = skips[direction];
  return (
    <PlayerControl
      disabled={isLoading}
      label={t(label)}
      onPress={() => {
        seekBy(step).catch(() => {}); // the player's status shows a failure
      }}
      size={sizes.control}
    >
      <SkipIntervalIcon color={colors.foreground} direction={direction} seconds={seconds} size={sizes.skipIcon} />
    </PlayerControl>
  );
}

export function ToggleControl({ sizes }: { sizes: PlayerSizes }) {
  const toggle = useEpisodePlayerSelector((player) => player.toggle);
  const { loading, playing } = usePlaybackLook();
  return (
    <View style={styles.toggle}>
      <PlaybackToggle
        iconSize={sizes.toggleIcon}
        loading={loading}
        onPress={toggle}
        playing={playing}
        size={sizes.toggle}
        testID="player-toggle"
      />
    </View>
  );
}

export function QueueControl({ onPress, sizes }: { onPress: () => void; sizes: PlayerSizes }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const count = useEpisodePlayerSelector((player) => player.episodeQueue.length);
  return (
    <PlayerControl label={t('queue.action', { count })} onPress={onPress} size={sizes.control} testID="player-queue">
      <ListMusicIcon color={colors.foreground} size={25} />
      {count > 0 && (
        <View aria-hidden style={[styles.badge, { backgroundColor: colors.foreground }]}>
          <AppText allowFontScaling={false} style={[styles.count, { color: colors.background }]}>
            {count > 99 ? '99+' : count}
          </AppText>
        </View>
      )}
    </PlayerControl>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    borderRadius: radii.pill,
    height: 16,
    justifyContent: 'center',
    minWidth: 16,
    paddingHorizontal: 4,
    position: 'absolute',
    right: 2,
    top: 6,
  },
  control: { alignItems: 'center', borderRadius: radii.pill, justifyContent: 'center' },
  count: { fontFamily: typography.bold, fontSize: 10, lineHeight: 12 },
  disabled: { opacity: 0.3 },
  pressed: { opacity: 0.58 },
  rate: { fontVariant: ['tabular-nums'] },
  /** The ring around the button uses the gaps between the rows. So the row is only as high as the button. */
  toggle: { marginVertical: -7 },
});
