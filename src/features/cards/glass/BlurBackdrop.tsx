import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurView } from 'expo-blur';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';

/** Frosted glass over what `target` holds; fills its parent. Without a target it is a plain veil. */
export function BlurBackdrop({ target, isDark }: { target: BlurTarget; isDark: boolean }) {
  // The blur looks for its target once, as it mounts, so it waits until the whole screen has: a target further down in
  // the tree would not be there yet.
  const [frame, setFrame] = useState<View | null>(null);
  return (
    <View ref={setFrame} style={StyleSheet.absoluteFill}>
      {frame && (
        <BlurView
          blurMethod="dimezisBlurViewSdk31Plus"
          blurTarget={target}
          intensity={72}
          style={StyleSheet.absoluteFill}
          tint={isDark ? 'systemThinMaterialDark' : 'systemThinMaterialLight'}
        />
      )}
    </View>
  );
}
