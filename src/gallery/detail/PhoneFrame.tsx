/*
 * Draws its children in a bordered box of fixed height with screen contexts of its own. Code
 * inside that reads these contexts sees no navigation header and the inset below, not the values
 * of the page around it.
 */
import { HeaderShownContext } from 'expo-router/react-navigation';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/**
 * Kept outside the component so that the context value is the same object on each render.
 */
const insets = { bottom: 0, left: 0, right: 0, top: 24 };

/** A small phone in the page, for components that need a whole screen. */
export function PhoneFrame({ height = 640, children }: { height?: number; children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <HeaderShownContext value={false}>
      <SafeAreaInsetsContext value={insets}>
        <View style={[styles.frame, { backgroundColor: colors.background, borderColor: colors.border, height }]}>
          {children}
        </View>
      </SafeAreaInsetsContext>
    </HeaderShownContext>
  );
}

/**
 * `overflow` clips children to the rounded corners.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: radii.lg, borderWidth: 1, overflow: 'hidden' },
});
