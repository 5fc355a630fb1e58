import { StyleSheet, View } from 'react-native';
import { radii } from '@/ui/theme';

/** The ground of a badge, apart from it so that only the ground turns translucent over a cover or a wash. */
export function BadgeBackground({ color, translucent = false }: { color: string; translucent?: boolean }) {
  return <View style={[styles.ground, { backgroundColor: color, opacity: translucent ? 0.56 : 1 }]} />;
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, borderRadius: radii.pill, pointerEvents: 'none' },
});
