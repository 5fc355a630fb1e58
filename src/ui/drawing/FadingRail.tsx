import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useWindowClass } from '../layout/environment';
import { useInsetsOrNone } from '../screenInsets';
import { spacing } from '../theme';
import { HorizontalRailFadeOverlays } from './RailEdgeFades';
import { useScrollEdges } from './useScrollEdges';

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
  const { hasBefore, hasAfter, measuring } = useScrollEdges({ horizontal: true, isProbablyLong });
  const [bleedLeft, bleedRight] = isCompact ? [spacing.md + left, spacing.md + right] : [0, 0];
  return (
    <View style={{ marginLeft: -bleedLeft, marginRight: -bleedRight }}>
      <ScrollView
        {...measuring}
        contentContainerStyle={[styles.cards, { gap, paddingLeft: bleedLeft, paddingRight: bleedRight }]}
        horizontal
        keyboardShouldPersistTaps="handled"
        scrollEnabled={scrollEnabled}
        showsHorizontalScrollIndicator={false}
        testID={testID}
      >
        {children}
      </ScrollView>
      <HorizontalRailFadeOverlays
        canScrollLeft={hasBefore}
        canScrollRight={hasAfter}
        leftWidth={leftFade}
        rightWidth={rightFade}
      />
    </View>
  );
}

const styles = StyleSheet.create({ cards: { flexGrow: 1 } });
