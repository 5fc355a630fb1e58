import { useContext, useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { AppPressable } from '../AppPressable';
import { useAppTheme } from '../ThemeProvider';
import { LongPressInRowContext } from './longPressInRow';
import { closeOpenSwipeableRow, useIsAnyRowOpen } from './openSwipeableRow';
import { RowGapContext } from './rowGap';
import { SwipeActionPanel } from './SwipeActionPanel';
import { SwipeRowAccessibilityContext } from './swipeRowAccessibility';
import { useSwipeActions, type SwipeRowActions } from './useSwipeActions';
import { useSwipeGesture } from './useSwipeGesture';
import { useSwipeRow } from './useSwipeRow';

export type { SwipeRowAction } from './useSwipeActions';

type SwipeableRowProps = SwipeRowActions & {
  /** Names the item. A list reuses its rows for other items: content that keeps a state of its item needs a `key`. */
  itemId: string | number;
  children: ReactNode;
  /** The surface that the row lies on; it covers the panels. */
  backgroundColor?: string;
  testID?: string;
};

/**
 * A list row that can be dragged aside: a short drag opens it at an action, a long one runs the action. Lists call
 * `closeOpenSwipeableRow` when a scroll begins.
 */
export function SwipeableRow({ itemId, ...props }: SwipeableRowProps) {
  const [use, setUse] = useState({ itemId, hasMoved: false, mount: 0 });
  // A row that was moved may still be open, or slide out. So the next item gets a new one. All others are reused, which
  // costs a long list much less.
  if (use.itemId !== itemId) setUse({ itemId, hasMoved: false, mount: use.mount + Number(use.hasMoved) });
  const noteMove = () => setUse((current) => (current.hasMoved ? current : { ...current, hasMoved: true }));
  return <Row {...props} hasMoved={use.hasMoved} key={use.mount} onMove={noteMove} />;
}

type RowProps = Omit<SwipeableRowProps, 'itemId'> & { hasMoved: boolean; onMove: () => void };

function Row({ children, leading, trailing, backgroundColor, testID, hasMoved, onMove }: RowProps) {
  const { colors } = useAppTheme();
  const row = useSwipeRow(onMove);
  const isAnyRowOpen = useIsAnyRowOpen();
  const { translateX, rowHeight, leadingArmed, trailingArmed, collapse } = row.values;
  const run = useSwipeActions(row, { leading, trailing });
  const gesture = useSwipeGesture(row, {
    hasLeading: leading != null,
    hasTrailing: trailing != null,
    onArmedRelease: (direction) => {
      // Refused because another action runs. Without `close`, the row would stay half open.
      if (!run(direction)) row.close();
    },
    testID,
  });

  const { isCollapsing } = row;
  const gap = useContext(RowGapContext);
  const collapsed = useAnimatedStyle(() => {
    if (!isCollapsing) return {};
    const left = 1 - collapse.get();
    // The space below goes with the row. Otherwise the next rows would jump by it as the list drops this one.
    return { height: rowHeight.get() * left, marginBottom: -gap * collapse.get(), opacity: left };
  });
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: translateX.get() }] }));

  return (
    <Animated.View onLayout={row.measure} style={[isCollapsing && styles.collapsing, collapsed]} testID={testID}>
      {/* Most rows of a long list are never moved, and need no panels. */}
      {leading && hasMoved && (
        <SwipeActionPanel
          action={leading}
          armed={leadingArmed}
          onPress={() => run(1)}
          side="leading"
          testID={testID && `${testID}-swipe-leading`}
          translateX={translateX}
        />
      )}
      {trailing && hasMoved && (
        <SwipeActionPanel
          action={trailing}
          armed={trailingArmed}
          onPress={() => run(-1)}
          side="trailing"
          testID={testID && `${testID}-swipe-trailing`}
          translateX={translateX}
        />
      )}
      <GestureDetector gesture={gesture} touchAction="pan-y">
        <Animated.View style={[{ backgroundColor: backgroundColor ?? colors.background }, moved]}>
          <SwipeRowAccessibilityContext value={getRowAccessibility({ leading, trailing }, run)}>
            <LongPressInRowContext value={row.hold}>{children}</LongPressInRowContext>
          </SwipeRowAccessibilityContext>
          {isAnyRowOpen && (
            <AppPressable
              accessible={false}
              aria-hidden
              tabIndex={-1}
              onPress={closeOpenSwipeableRow}
              style={StyleSheet.absoluteFill}
              testID={testID && `${testID}-cover`}
            />
          )}
        </Animated.View>
      </GestureDetector>
    </Animated.View>
  );
}

function getRowAccessibility({ leading, trailing }: SwipeRowActions, run: (direction: 1 | -1) => boolean) {
  const sides = [
    leading && { name: 'swipeLeading', label: leading.label, direction: 1 as const },
    trailing && { name: 'swipeTrailing', label: trailing.label, direction: -1 as const },
  ].filter((side) => side != null);
  return {
    actions: sides.map(({ name, label }) => ({ name, label })),
    run: (name: string) => {
      const side = sides.find((known) => known.name === name);
      if (side) run(side.direction);
      return side !== undefined;
    },
  };
}

const styles = StyleSheet.create({ collapsing: { overflow: 'hidden', pointerEvents: 'none' } });
