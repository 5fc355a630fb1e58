import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SeekSegment } from '../content/playerChapters';
import type { PlaybackSeekState } from './usePlaybackSeek';

type SeekTrackProps = { seek: PlaybackSeekState; segments: SeekSegment[] };

/** One bar, or a piece for each chapter and ad. Every piece cuts its own part out of a copy of the whole progress. */
export function SeekTrack({ seek, segments }: SeekTrackProps) {
  const { colors } = useAppTheme();
  const { duration, progressStyle, trackStyle } = seek;
  if (segments.length === 0 || !(duration > 0)) {
    return (
      <Animated.View style={[styles.piece, styles.whole, { backgroundColor: colors.border }, trackStyle]}>
        <Animated.View style={[styles.fill, { backgroundColor: colors.foreground }, progressStyle]} />
      </Animated.View>
    );
  }
  return (
    <Animated.View style={[styles.row, trackStyle]}>
      {segments.map(({ start, end, dynamic }, index) => {
        const length = end - start;
        const isBesideAd = dynamic || segments[index - 1]?.dynamic;
        return (
          <View
            key={start}
            style={[
              styles.piece,
              { backgroundColor: dynamic ? colors.cardSecondary : colors.border, flexGrow: length },
              index > 0 && { marginLeft: isBesideAd ? 1 : 3 },
            ]}
          >
            <View style={[styles.copy, { left: toPercent(-start / length), width: toPercent(duration / length) }]}>
              <Animated.View
                style={[styles.fill, { backgroundColor: dynamic ? colors.muted : colors.foreground }, progressStyle]}
              />
            </View>
          </View>
        );
      })}
    </Animated.View>
  );
}

const toPercent = (share: number) => `${share * 100}%` as const;

const styles = StyleSheet.create({
  copy: { bottom: 0, position: 'absolute', top: 0 },
  fill: { borderRadius: radii.pill, bottom: 0, left: 0, position: 'absolute', top: 0 },
  piece: { borderRadius: radii.pill, flexBasis: 0, overflow: 'hidden' },
  row: { flexDirection: 'row', width: '100%' },
  whole: { flexBasis: 'auto', width: '100%' },
});
