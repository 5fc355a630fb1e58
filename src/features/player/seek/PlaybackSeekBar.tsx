import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { adjustableKeys } from '@/platform/adjustableValue';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SeekSegment } from '../content/playerChapters';
import { SeekTrack } from './SeekTrack';
import { TimeText } from './TimeText';
import type { PlaybackSeekState } from './usePlaybackSeek';

const TOUCH_HEIGHT = 44;
const BUBBLE_WIDTH = 62;
const NO_SEGMENTS: SeekSegment[] = [];

type PlaybackSeekBarProps = {
  seek: PlaybackSeekState;
  segments?: SeekSegment[];
  compact?: boolean;
  /** The times stand closer to the track. */
  low?: boolean;
  /** Between the two times. */
  centerAccessory?: ReactNode;
  testID?: string;
};

/** Shows the playback position and lets a finger change it. */
export function PlaybackSeekBar(props: PlaybackSeekBarProps) {
  const { seek, segments = NO_SEGMENTS, compact = false, low = false, centerAccessory, testID } = props;
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const length = formatPlaybackTime(seek.duration);
  return (
    <View style={styles.bar}>
      <GestureDetector gesture={seek.gesture}>
        <Animated.View
          accessibilityActions={[{ name: 'decrement' }, { name: 'increment' }]}
          accessibilityLabel={t('player.seek')}
          accessibilityRole="adjustable"
          accessible
          animatedProps={seek.accessibilityProps}
          aria-disabled={seek.disabled}
          onAccessibilityAction={({ nativeEvent }) => seek.adjust(nativeEvent.actionName)}
          onLayout={({ nativeEvent }) => seek.setTrackWidth(nativeEvent.layout.width)}
          style={[styles.touchArea, seek.disabled && styles.disabled, seek.dimStyle]}
          testID={testID}
          {...(!seek.disabled && adjustableKeys(seek.adjust))}
        >
          <SeekTrack seek={seek} segments={segments} />
          <Animated.View aria-hidden style={[styles.bubble, { backgroundColor: colors.foreground }, seek.previewStyle]}>
            <TimeText
              longest={length}
              maxFontSizeMultiplier={growth.little}
              style={[styles.bubbleTime, { color: colors.background }]}
              time={seek.currentTime}
              timeProps={seek.timeProps}
            />
          </Animated.View>
        </Animated.View>
      </GestureDetector>
      <View style={[styles.times, (compact || low) && styles.timesClose, compact && styles.timesCompact]}>
        <View style={styles.side}>
          <TimeText
            longest={length}
            style={[styles.elapsed, { color: colors.muted }]}
            time={seek.currentTime}
            timeProps={seek.timeProps}
          />
        </View>
        {centerAccessory ? <View style={styles.center}>{centerAccessory}</View> : null}
        <View style={[styles.side, styles.end]}>
          <AppText color="muted" numberOfLines={1} style={styles.length} variant="caption">
            {length}
          </AppText>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%' },
  bubble: {
    alignItems: 'center',
    borderRadius: radii.pill,
    bottom: 30,
    marginLeft: -BUBBLE_WIDTH / 2,
    minWidth: BUBBLE_WIDTH,
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.xxs,
    pointerEvents: 'none',
    position: 'absolute',
  },
  bubbleTime: { fontFamily: typography.semibold, fontSize: 11, lineHeight: 14, textAlign: 'center' },
  center: { flexShrink: 1, maxWidth: '64%', pointerEvents: 'auto' },
  disabled: { pointerEvents: 'none' },
  elapsed: { fontFamily: typography.medium, fontSize: 13, lineHeight: 18 },
  end: { alignItems: 'flex-end' },
  length: { fontVariant: ['tabular-nums'] },
  /** Both sides are as wide as the longest time, so that the middle stays centred. */
  side: { alignItems: 'flex-start', flexGrow: 1, flexShrink: 0 },
  times: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, pointerEvents: 'box-none' },
  timesClose: { marginTop: -10 },
  /** Beside buttons, the track is centred on them. The times then take no extra height. */
  timesCompact: { paddingBottom: 19.5 },
  touchArea: { height: TOUCH_HEIGHT, justifyContent: 'center', width: '100%' },
});
