import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { elevations, pageLayers } from '@/ui/layers';
import type { Size } from '@/ui/layout/length';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getSelectionMenuPlace, type MenuBounds } from './selectionMenuPlace';

type TranscriptSelectionMenuProps = MenuBounds & { surfaceColor: string; children: ReactNode };

/** A bar of actions at the place of a tap. It shows once its own size is known. */
export function TranscriptSelectionMenu({ surfaceColor, children, ...bounds }: TranscriptSelectionMenuProps) {
  const { colors } = useAppTheme();
  const [size, setSize] = useState<Size | null>(null);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => {
        const isSame = layout.width === size?.width && layout.height === size.height;
        if (!isSame) setSize({ width: layout.width, height: layout.height });
      }}
      style={[
        styles.bar,
        { backgroundColor: surfaceColor, borderColor: colors.border, opacity: size ? 1 : 0 },
        getSelectionMenuPlace(size ?? { width: 0, height: 0 }, bounds),
      ]}
      testID="episode-transcript-sentence-menu"
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.18)',
    elevation: elevations.selectionMenu,
    flexDirection: 'row',
    gap: 2,
    padding: spacing.xxs,
    position: 'absolute',
    zIndex: pageLayers.selectionMenu,
  },
});
