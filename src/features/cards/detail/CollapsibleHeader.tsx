import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { pageLayers } from '@/ui/layers';
import { readFirst } from '@/ui/readFirst';

/** The frame of a detail page's header: over the content, as high as `headerStyle` says, and clipped to that. */
export function CollapsibleHeader({ style, ...props }: ComponentProps<typeof Animated.View>) {
  // As a prop, since browsers ignore "box-none" in the style of an animated view.
  return <Animated.View pointerEvents="box-none" {...props} style={[styles.header, style]} />;
}

const styles = StyleSheet.create({
  header: {
    ...readFirst,
    left: 0,
    overflow: 'hidden',
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: pageLayers.header,
  },
});
