import { useMemo, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import ReorderableList, { type ReorderableListProps } from 'react-native-reorderable-list';
import { DragHandleContext } from '../rows/DragHandle';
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
  // Of two drags on one spot, the one that begins first ends the other. So only a vertical movement begins this one, and
  // rows can be swiped.
  const [panGesture] = useState(() => Gesture.Pan().activeOffsetY([-DRAG_START, DRAG_START]));
  const forHandles = useMemo(() => ({ lockSheetDrag, rowDrag: panGesture }), [lockSheetDrag, panGesture]);
  return (
    <DragHandleContext value={forHandles}>
      <ReorderableList
        {...list}
        cellAnimations={OPAQUE}
        contentContainerStyle={[contentContainerStyle, CLIPPED]}
        data={useKeptRows(data)}
        panGesture={panGesture}
        ref={ref}
        shouldUpdateActiveItem
        showsVerticalScrollIndicator={false}
      />
    </DragHandleContext>
  );
}

/** In points. It is Android's own distance at which a list begins to scroll. */
const DRAG_START = 8;

/** In a browser, a row that is dragged past the last one would otherwise make the list longer, without an end. */
const CLIPPED = { flexGrow: 1, overflow: 'hidden' } as const;
/** A dragged row keeps its opacity. */
const OPAQUE = { opacity: 1 };
