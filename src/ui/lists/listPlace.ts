import type { FlashListRef } from '@shopify/flash-list';

/**
 * The place where the reader left a list: the row at the top edge, and the part of it that was already above the edge.
 * The offset alone is not enough, because the heights of rows that were never drawn are only estimated.
 */
export type ListPlace = { rowKey: string; shift: number; offset: number };

/** Stores a list's place while its screen is unmounted. */
export type ListMemory = { read: () => ListPlace | null; keep: (place: ListPlace | null) => void };

/** Null if the list is at its top or has no rows. */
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
