/*
 * Lays a pulse and a state icon over the middle of a cover, in a layer that lets touches through
 * to what lies below. While loading, the pulse is off even if `playing` is true.
 */
import { StyleSheet, View } from 'react-native';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlaybackStateIcon } from './PlaybackStateIcon';
import { PlayingPulse } from './PlayingPulse';

/**
 * The pulse takes this fixed size and does not measure its parent.
 */
const COVER_SIZE = 44;

/** Shows on a small cover whether it plays. Fills its parent. The pulse spreads beyond it. */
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
