import { useEffect, useMemo, useState } from 'react';
import { runAtOnce, runInSlices, type SlicedWork } from '@/core/slices';
import { getStoredSize } from './offlineFiles';
import type { OfflineEpisode } from './offlineRecords';

/** So few are counted while the page is drawn, and the total shows at once. */
const AT_ONCE = 20;

/** Entries that didn't change stay the same objects, so that only changed ones are counted again. */
const sizes = new WeakMap<OfflineEpisode, number>();

/** The bytes that the downloads take; null until they are counted, since thousands of files take a while. */
export function useStorageTotal(downloads: readonly OfflineEpisode[]): number | null {
  const [counted, setCounted] = useState<typeof downloads | null>(null);
  const total = useMemo(() => {
    const isShort = downloads.filter((entry) => !sizes.has(entry)).length <= AT_ONCE;
    return isShort || counted === downloads ? runAtOnce(countBytes(downloads)) : null;
  }, [counted, downloads]);

  const isCounting = total === null;
  useEffect(() => {
    if (!isCounting) return;
    const cancellation = new AbortController();
    const finish = () => setCounted(downloads);
    runInSlices(countBytes(downloads), cancellation.signal).then(finish, () => {}); // only a cancelled one fails
    return () => cancellation.abort();
  }, [downloads, isCounting]);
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

/** A file that has gone counts nothing. */
function getSize({ audio, episodeCoverPath, podcastCoverPath, textPath, translations }: OfflineEpisode): number {
  const paths = [audio?.path, textPath, episodeCoverPath, podcastCoverPath, ...Object.values(translations)];
  return paths.reduce((sum, path) => sum + getStoredSize(path), 0);
}
