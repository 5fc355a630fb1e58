import type { FlashListRef } from '@shopify/flash-list';

/**
 * Where a reader left a list: the row at the top edge, and how far that row had passed it. An offset alone would land on
 * another row, since rows above that were never drawn have only a guessed height.
 */
export type ListPlace = { rowKey: string; shift: number; offset: number };

/** Stores a list's place while its screen is unmounted. */
export type ListMemory = { read: () => ListPlace | null; keep: (place: ListPlace | null) => void };

/** Null at the top, and while the list has no rows. */
export function getListPlace<Row>(list: FlashListRef<Row>): ListPlace | null {
  const { data, keyExtractor } = list.props;
  if (!data?.length) return null;
  const offset = list.getAbsoluteLastScrollOffset();
  const index = Math.max(0, list.getFirstVisibleIndex());
  const row = data[index];
  const layout = list.getLayout(index);
  if (offset <= 0 || row === undefined || !layout || !keyExtractor) return null;
  return { rowKey: keyExtractor(row, index), shift: offset - list.getFirstItemOffset() - layout.y, offset };
}

/** Returns the new offset. If the row no longer exists, this is the old offset, limited to the list's length. */
export async function returnToPlace<Row>(list: FlashListRef<Row>, { rowKey, shift, offset }: ListPlace) {
  const { data, keyExtractor } = list.props;
  const index = data?.findIndex((row, at) => keyExtractor?.(row, at) === rowKey) ?? -1;
  if (index >= 0) {
    await list.scrollToIndex({ index, viewOffset: shift, animated: false });
    return list.getAbsoluteLastScrollOffset();
  }
  const end = list.getFirstItemOffset() + list.getChildContainerDimensions().height - list.getWindowSize().height;
  const nearest = Math.max(0, Math.min(offset, end));
  list.scrollToOffset({ offset: nearest, animated: false });
  return nearest;
}
