import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { StyleSheet } from 'react-native';
import { MediaRuntimeBoundary } from '@/runtime/MediaRuntimeBoundary';
import { Stack } from '@/platform/Stack';

export function RootLayout() {
  return (
    <GestureHandlerRootView style={styles.fill}>
      <MediaRuntimeBoundary>
        <Stack screenOptions={{ headerShown: false }} />
      </MediaRuntimeBoundary>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
