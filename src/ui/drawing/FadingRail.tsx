import { useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useWindowClass } from '../layout/environment';
import { useInsetsOrNone } from '../screenInsets';
import { spacing } from '../theme';
import { HorizontalRailFadeOverlays } from './RailEdgeFades';

/** The edges fade only if more than this can be scrolled. */
const EDGE_SLACK = 4;

type FadingRailProps = {
  /** Until the rail is measured: whether its end fades. */
  isProbablyLong: boolean;
  gap?: number;
  leftFade?: number;
  rightFade?: number;
  /** For a placeholder. */
  scrollEnabled?: boolean;
  testID?: string;
  children: ReactNode;
};

/** Cards in a row that scrolls sideways. Its edges fade while there is more. On phones it reaches the window's edges. */
export function FadingRail({
  isProbablyLong,
  gap = spacing.sm,
  leftFade = 28,
  rightFade = 40,
  scrollEnabled,
  testID,
  children,
}: FadingRailProps) {
  const isCompact = useWindowClass() === 'compact';
  const { left, right } = useInsetsOrNone();
  const { edges, ...measuring } = useRailEdges(isProbablyLong);
  const [bleedLeft, bleedRight] = isCompact ? [spacing.md + left, spacing.md + right] : [0, 0];
  return (
    <View style={{ marginLeft: -bleedLeft, marginRight: -bleedRight }}>
      <ScrollView
        {...measuring}
        contentContainerStyle={[styles.cards, { gap, paddingLeft: bleedLeft, paddingRight: bleedRight }]}
        horizontal
        keyboardShouldPersistTaps="handled"
        scrollEnabled={scrollEnabled}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        testID={testID}
      >
        {children}
      </ScrollView>
      <HorizontalRailFadeOverlays {...edges} leftWidth={leftFade} rightWidth={rightFade} />
    </View>
  );
}

/** Tells to which sides the rail can scroll. It renders only when that changes. */
function useRailEdges(isProbablyLong: boolean) {
  const sizes = useRef({ content: 0, offset: 0, viewport: 0 });
  const [edges, setEdges] = useState({ canScrollLeft: false, canScrollRight: isProbablyLong });
  const measure = (change: Partial<typeof sizes.current>) => {
    const { content, offset, viewport } = Object.assign(sizes.current, change);
    if (content <= 0 || viewport <= 0) return;
    const canScrollLeft = offset > EDGE_SLACK;
    const canScrollRight = content - viewport - offset > EDGE_SLACK;
    setEdges((known) =>
      known.canScrollLeft === canScrollLeft && known.canScrollRight === canScrollRight
        ? known
        : { canScrollLeft, canScrollRight },
    );
  };
  return {
    edges,
    onContentSizeChange: (content: number) => measure({ content }),
    onLayout: (event: { nativeEvent: { layout: { width: number } } }) =>
      measure({ viewport: event.nativeEvent.layout.width }),
    onScroll: (event: { nativeEvent: { contentOffset: { x: number } } }) =>
      measure({ offset: event.nativeEvent.contentOffset.x }),
  };
}

const styles = StyleSheet.create({ cards: { flexGrow: 1 } });
