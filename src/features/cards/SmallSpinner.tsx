import { StyleSheet, View } from 'react-native';
import { LoadingIndicator } from '@/ui/LoadingIndicator';

const SIZE = 12;

/** The spinner at the size of a status line's icons. */
export function SmallSpinner({ color }: { color: string }) {
  return (
    <View style={styles.square}>
      <View style={styles.spinner}>
        <LoadingIndicator color={color} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  square: { alignItems: 'center', height: SIZE, justifyContent: 'center', width: SIZE },
  spinner: { transform: [{ scale: SIZE / 20 }] },
});
