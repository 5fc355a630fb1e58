import { StyleSheet, View } from 'react-native';
import { radii } from '@/ui/theme';

/** The background of a badge. A separate view, so that only the background is half transparent and not the text. */
export function BadgeBackground({ color, translucent = false }: { color: string; translucent?: boolean }) {
  return <View style={[styles.ground, { backgroundColor: color, opacity: translucent ? 0.56 : 1 }]} />;
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, borderRadius: radii.pill, pointerEvents: 'none' },
});
