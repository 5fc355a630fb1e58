/** How many times each key is held, in the order in which the keys came. */
export type TrackedKeys<Key> = Map<Key, number>;

/** Holds each key once more, a key given twice twice; the function that it gives lets go of them again, once. */
export function retainTrackedKeys<Key>(counts: TrackedKeys<Key>, keys: readonly Key[]): () => void {
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1);
  return () => {
    for (const key of keys) {
      const left = (counts.get(key) ?? 0) - 1;
      if (left > 0) counts.set(key, left);
      else counts.delete(key);
    }
  };
}
