import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';
import { createContext, useContext, useLayoutEffect, useState } from 'react';
import { StyleSheet, View, type AccessibilityActionEvent, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector, type PanGesture } from 'react-native-gesture-handler';
import { AppPressable } from '../AppPressable';
import { supportsBoxShadow } from '../drawing/boxShadow';
import { GripIcon } from '../drawing/DotIcons';
import { elevations } from '../layers';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

export const DRAG_HANDLE_WIDTH = 36;
const HIT_SLOP = { left: 4, right: 4 };

type DragHandleProps = {
  disabled: boolean;
  /** The row's place in the list, from 0. */
  index: number;
  length: number;
  labels: { reorder: string; moveUp: string; moveDown: string };
  /** Of `useReorderableDrag`. */
  onDrag: () => void;
  onMove: (position: number) => void;
};

/** A long press starts the drag. A screen reader moves the row one place at a time. */
export function DragHandle({ disabled, index, length, labels, onDrag, onMove }: DragHandleProps) {
  const { colors } = useAppTheme();
  const moveBy = ({ nativeEvent: { actionName } }: AccessibilityActionEvent) => {
    const position = actionName === 'decrement' ? index - 1 : index + 1;
    if (!disabled && position >= 0 && position < length) onMove(position);
  };
  return (
    <GestureDetector gesture={useGrip()}>
      <AppPressable
        accessibilityActions={[
          { name: 'decrement', label: labels.moveUp },
          { name: 'increment', label: labels.moveDown },
        ]}
        accessibilityLabel={labels.reorder}
        accessibilityRole="adjustable"
        aria-valuemax={length}
        aria-valuemin={1}
        aria-valuenow={index + 1}
        dataSet={SHEET_STAYS}
        delayLongPress={200}
        disabled={disabled}
        hitSlop={HIT_SLOP}
        onAccessibilityAction={moveBy}
        onLongPress={() => {
          impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
          onDrag();
        }}
        style={[styles.handle, LIST_STAYS, disabled && styles.disabled]}
      >
        <GripIcon color={colors.muted} size={18} />
      </AppPressable>
    </GestureDetector>
  );
}

/** What a list gives its handles: the gesture that moves a lifted row, and the lock of the sheet around the list. */
export const DragHandleContext = createContext<{
  rowDrag?: PanGesture;
  lockSheetDrag: ((locked: boolean) => void) | null;
}>({ lockSheetDrag: null });

/**
 * A finger on the handle moves neither the list nor the sheet, also if it doesn't wait until the row is lifted. The script
 * hears of a touch too late to see to that, so this gesture takes the movement. The sheet is locked as well: it would
 * report the pull as an attempt to close it.
 */
function useGrip() {
  const { lockSheetDrag, rowDrag } = useContext(DragHandleContext);
  const [isHeld, setHeld] = useState(false);
  const [gesture] = useState(() => {
    const grip = Gesture.Pan()
      .activeOffsetY([-GRIP_START, GRIP_START])
      .hitSlop(HIT_SLOP)
      .runOnJS(true)
      .onBegin(() => setHeld(true))
      .onFinalize(() => setHeld(false));
    return rowDrag ? grip.simultaneousWithExternalGesture(rowDrag) : grip;
  });
  // Its cleanup frees the sheet, too, if the row disappears below the finger: the gesture then tells no end.
  useLayoutEffect(() => {
    if (!isHeld || !lockSheetDrag) return;
    lockSheetDrag(true);
    return () => lockSheetDrag(false);
  }, [isHeld, lockSheetDrag]);
  return gesture;
}

/** In points, and less than the 8 at which a list begins to scroll on Android. */
const GRIP_START = 7;

/** What a row lies on while it is dragged. */
export function LiftedRowSurface() {
  const { colors } = useAppTheme();
  const shadow = supportsBoxShadow() ? { boxShadow: `0 8px 20px ${colors.foreground}29` } : styles.raised;
  return <View style={[styles.lifted, { backgroundColor: colors.card }, shadow]} testID="lifted-row" />;
}

// In a browser, sheet and list would otherwise follow the finger.
const SHEET_STAYS = { vaulNoDrag: true };
const LIST_STAYS = { touchAction: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  handle: { alignItems: 'center', height: 60, justifyContent: 'center', opacity: 0.72, width: DRAG_HANDLE_WIDTH },
  disabled: { opacity: 0.38 },
  lifted: {
    borderRadius: radii.md,
    bottom: 2,
    left: spacing.xs,
    position: 'absolute',
    right: spacing.xs,
    top: 2,
  },
  raised: { elevation: elevations.draggedRow },
});
