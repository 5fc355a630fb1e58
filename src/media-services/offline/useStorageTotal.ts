import { useEffect, useState } from 'react';
import { runInSlices, type SlicedWork } from '@/core/slices';
import { getStoredSize } from './offlineFiles';
import type { OfflineEpisode } from './offlineRecords';

/** Entries that didn't change stay the same objects, so that only changed ones are counted again. */
const sizes = new WeakMap<OfflineEpisode, number>();

/** The bytes that the downloads take; null until they are counted, since thousands of files take a while. */
export function useStorageTotal(downloads: readonly OfflineEpisode[]): number | null {
  const [total, setTotal] = useState<number | null>(null);
  useEffect(() => {
    const cancellation = new AbortController();
    runInSlices(countBytes(downloads), cancellation.signal).then(setTotal, () => {}); // only a cancelled one fails
    return () => cancellation.abort();
  }, [downloads]);
  return total;
}

function* countBytes(downloads: readonly OfflineEpisode[]): SlicedWork<number> {
  let total = 0;
  for (const entry of downloads) {
    let size = sizes.get(entry);
    if (size === undefined) {
      size = getSize(entry);
      sizes.set(entry, size);
      yield;
    }
    total += size;
  }
  return total;
}

/** The audio's size is known from its download. */
function getSize({ audio, episodeCoverPath, podcastCoverPath, textPath, translations }: OfflineEpisode): number {
  const paths = [textPath, episodeCoverPath, podcastCoverPath, ...Object.values(translations)];
  return paths.reduce((sum, path) => sum + getStoredSize(path), audio?.size ?? 0);
}
