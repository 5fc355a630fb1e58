import { useCallback, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import ReorderableList, { type ReorderableListProps } from 'react-native-reorderable-list';
import { scheduleOnRN } from 'react-native-worklets';
import { useKeptRows } from '../rows/leavingRows';
import type { BottomSheetListBody } from '../sheet/BottomSheetBody';

type SheetReorderableListProps<Item> = Omit<
  ReorderableListProps<Item>,
  'cellAnimations' | 'onDragEnd' | 'onDragStart' | 'shouldUpdateActiveItem'
> &
  BottomSheetListBody;

/**
 * A list in a sheet whose rows can be dragged to another place. All rows need the same height. A row shows a
 * `DragHandle` and, while it is dragged, a `LiftedRowSurface`.
 */
export function SheetReorderableList<Item>({
  contentContainerStyle,
  data,
  lockSheetDrag,
  ref,
  ...list
}: SheetReorderableListProps<Item>) {
  // The list draws each of its rows again when one of these is new.
  const onDragStart = useSheetLock(lockSheetDrag, true);
  const onDragEnd = useSheetLock(lockSheetDrag, false);
  // Of two drags on one spot, the one that begins first ends the other. So only a vertical movement begins this one, and
  // rows can be swiped.
  const [panGesture] = useState(() => Gesture.Pan().activeOffsetY([-DRAG_START, DRAG_START]));
  return (
    <ReorderableList
      {...list}
      cellAnimations={OPAQUE}
      contentContainerStyle={[contentContainerStyle, CLIPPED]}
      data={useKeptRows(data)}
      onDragEnd={onDragEnd}
      onDragStart={onDragStart}
      panGesture={panGesture}
      ref={ref}
      shouldUpdateActiveItem
      showsVerticalScrollIndicator={false}
    />
  );
}

/** In points. It is Android's own distance at which a list begins to scroll. */
const DRAG_START = 8;

/** Stops the sheet from moving while a row is dragged. The list calls this on the UI thread. */
function useSheetLock(lock: BottomSheetListBody['lockSheetDrag'], isLocked: boolean) {
  return useCallback(() => {
    'worklet';
    if (lock) scheduleOnRN(lock, isLocked);
  }, [isLocked, lock]);
}

/** In a browser, a row that is dragged past the last one would otherwise make the list longer, without an end. */
const CLIPPED = { flexGrow: 1, overflow: 'hidden' } as const;
/** A dragged row keeps its opacity. */
const OPAQUE = { opacity: 1 };
