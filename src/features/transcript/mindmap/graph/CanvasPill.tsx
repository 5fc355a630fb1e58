import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { elevations } from '@/ui/layers';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useFloatingSurfaceColor } from '../../floating/useFloatingSurfaceColor';

/** The pill around the controls in a corner of the graph. */
export function CanvasPill({
  children,
  style,
  testID,
}: {
  children: ReactNode;
  style: StyleProp<ViewStyle>;
  testID: string;
}) {
  const { colors } = useAppTheme();
  const surface = useFloatingSurfaceColor();
  return (
    <View style={[styles.pill, { backgroundColor: surface, borderColor: colors.border }, style]} testID={testID}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    elevation: elevations.tools,
    flexDirection: 'row',
    gap: spacing.xxs,
    height: FLOATING_CONTENT_TOOLS_HEIGHT,
    paddingHorizontal: 2,
    position: 'absolute',
  },
});
