import { StyleSheet, View } from 'react-native';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlaybackStateIcon } from './PlaybackStateIcon';
import { PlayingPulse } from './PlayingPulse';

const COVER_SIZE = 44;

/** Lies over a small cover, and tells on it whether it plays. Fills its parent; the pulse spreads past it. */
export function CoverPlaybackState({ loading, playing }: { loading: boolean; playing: boolean }) {
  const { colors } = useAppTheme();
  return (
    <View style={styles.layer}>
      <PlayingPulse active={playing && !loading} borderRadius={radii.sm} prominent size={COVER_SIZE} />
      <PlaybackStateIcon color={colors.onMedia} loading={loading} playing={playing} size={18} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
