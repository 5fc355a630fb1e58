/*
 * Draws the app's loading indicator shrunk into a small square.
 */
import { StyleSheet, View } from 'react-native';
import { LoadingIndicator } from '@/ui/LoadingIndicator';

const SIZE = 12;

/** The spinner at the size of a status line's icons. */
export function SmallSpinner({ color, scale = 1 }: { color: string; scale?: number }) {
  const size = SIZE * scale;
  // A transform leaves the layout alone, so the outer square reserves the size: 12 at scale 1,
  // with the indicator at 0.6.
  return (
    <View style={[styles.square, { height: size, width: size }]}>
      <View style={{ transform: [{ scale: size / 20 }] }}>
        <LoadingIndicator color={color} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  square: { alignItems: 'center', justifyContent: 'center' },
});
