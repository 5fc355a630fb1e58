import { StyleSheet, View } from 'react-native';
import { radii } from '@/ui/theme';
import { GeneratedArtwork } from '../artwork/GeneratedArtwork';
import { useSpeakerBackdropColor } from './SpeakerColorsProvider';

/** A speaker's face in a ring of their colour. `size` is the face; the ring comes on top. */
export function SpeakerAvatar({ name, size = 40 }: { name: string; size?: number }) {
  const backgroundColor = useSpeakerBackdropColor(name);
  const ring = Math.max(1.5, Math.round(size / 5) / 2);
  return (
    <View style={[styles.ring, { backgroundColor, padding: ring }]}>
      <GeneratedArtwork accessibilityLabel={name} name={name} style={{ height: size, width: size }} variant="beam" />
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', borderRadius: radii.pill, justifyContent: 'center' },
});
