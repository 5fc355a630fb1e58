import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppTheme } from './ThemeProvider';

/** A dot on an icon. It means that something there needs attention. */
export function AttentionDot({ visible, children }: { visible: boolean; children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <View>
      {children}
      {visible && (
        <View
          style={[styles.dot, { backgroundColor: colors.danger, borderColor: colors.background }]}
          testID="attention-dot"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  dot: {
    borderRadius: 5,
    borderWidth: 1.5,
    height: 10,
    pointerEvents: 'none',
    position: 'absolute',
    right: -3,
    top: -2,
    width: 10,
  },
});
