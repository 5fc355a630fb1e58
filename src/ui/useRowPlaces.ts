import { useCallback, useMemo, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export type RowPlace = { x: number; width: number };

/**
 * Where the items of a row stand, for a mark that slides from one to the next. It adds up the measured widths, because a
 * browser doesn't tell an item that it has only moved.
 */
export function useRowPlaces<Item extends { value: string }>(
  items: readonly Item[],
  start: number,
  /** Declared outside the component. */
  getGapAfter: (item: Item) => number,
) {
  type Value = Item['value'];
  const [widths, setWidths] = useState<ReadonlyMap<Value, number>>(() => new Map());
  const measure = useCallback((value: Value, { nativeEvent: { layout } }: LayoutChangeEvent) => {
    setWidths((known) => (known.get(value) === layout.width ? known : new Map(known).set(value, layout.width)));
  }, []);
  const places = useMemo(() => {
    const known = new Map<Value, RowPlace>();
    let x = start;
    for (const item of items) {
      const width = widths.get(item.value);
      if (width === undefined) break;
      known.set(item.value, { x, width });
      x += width + getGapAfter(item);
    }
    return known;
  }, [getGapAfter, items, start, widths]);
  return { measure, places };
}
