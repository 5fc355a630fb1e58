import type { CollectionRecord } from '@/core/client/records/lists';

/** Cards side by side; null keeps the place of one that the last row lacks. */
export type GridRow = (CollectionRecord | null)[];

export function toGridRows(collections: readonly CollectionRecord[], columns: number): GridRow[] {
  return Array.from({ length: Math.ceil(collections.length / columns) }, (_, row) =>
    Array.from({ length: columns }, (_, column) => collections[row * columns + column] ?? null),
  );
}
