import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Frost, type BlurTarget } from '@/ui/glass/PlayerGlass';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Frosted glass over what `target` holds; fills its parent. Without a target it is a plain veil. */
export function BlurBackdrop({ target, isDark }: { target: BlurTarget; isDark: boolean }) {
  const { colors } = useAppTheme();
  // The blur looks for its target once, as it mounts, so it waits until the whole screen has: a target further down in
  // the tree would not be there yet.
  const [frame, setFrame] = useState<View | null>(null);
  return (
    <View ref={setFrame} style={StyleSheet.absoluteFill}>
      {frame && (
        <Frost
          blurTarget={target}
          color={colors.background}
          intensity={72}
          tint={isDark ? 'systemThinMaterialDark' : 'systemThinMaterialLight'}
        />
      )}
    </View>
  );
}
