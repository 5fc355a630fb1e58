export type CacheEntry = { episode_id: string; language: string; byte_size: number };

const MAX_ENTRIES = 500;
const MAX_BYTES = 120 * 1024 * 1024;

/** Gives the entries to delete, the oldest first, until the rest keeps both limits. */
export function pickEntriesToEvict<Entry extends Pick<CacheEntry, 'byte_size'>>(
  entriesOldestFirst: readonly Entry[],
  entryLimit = MAX_ENTRIES,
  byteLimit = MAX_BYTES,
): Entry[] {
  let count = entriesOldestFirst.length;
  let bytes = entriesOldestFirst.reduce((sum, entry) => sum + entry.byte_size, 0);
  let evicted = 0;
  while (count > entryLimit || bytes > byteLimit) {
    const oldest = entriesOldestFirst[evicted];
    if (!oldest) break;
    evicted += 1;
    count -= 1;
    bytes -= oldest.byte_size;
  }
  return entriesOldestFirst.slice(0, evicted);
}
