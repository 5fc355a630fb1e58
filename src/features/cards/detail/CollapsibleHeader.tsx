import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { pageLayers } from '@/ui/layers';
import { readFirst } from '@/ui/readFirst';
import { solid } from '@/ui/solid';
import type { CollapsibleDetailHeader } from './useCollapsibleDetailHeader';

type CollapsibleHeaderProps = {
  header: Pick<CollapsibleDetailHeader, 'compact' | 'headerStyle'>;
  testID?: string;
  children: ReactNode;
};

/**
 * The frame of a detail page's header: over the content, as high as `headerStyle` says, and clipped to that. The open
 * header scrolls with the page, so a finger on it reaches the page. The small one hides rows, which no tap may open.
 */
export function CollapsibleHeader({ header: { compact, headerStyle }, testID, children }: CollapsibleHeaderProps) {
  return (
    <Animated.View
      // As a prop, since browsers ignore "box-none" in the style of an animated view.
      pointerEvents={compact ? 'auto' : 'box-none'}
      style={[styles.header, compact && solid, headerStyle]}
      testID={testID}
    >
      {children}
    </Animated.View>
  );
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
