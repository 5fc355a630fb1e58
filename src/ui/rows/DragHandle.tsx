import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';
import { StyleSheet, View, type AccessibilityActionEvent, type ViewStyle } from 'react-native';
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
  );
}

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
