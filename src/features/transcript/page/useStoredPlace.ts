import { useEffect, useState } from 'react';
import type { ReadingPlaces, StoredPlace } from '../reader/readingPosition';

/** A place that comes later is left alone: the reader has begun elsewhere. */
const LIMIT_MS = 300;

/** Where the reader left, or null. Pages that begin elsewhere by themselves don't wait for it. */
export function useStoredPlace(places: ReadingPlaces, isWanted: boolean): StoredPlace | null | 'pending' {
  const [place, setPlace] = useState<StoredPlace | null | 'pending'>(isWanted ? 'pending' : null);
  useEffect(() => {
    const settle = (found: StoredPlace | null) => setPlace((known) => (known === 'pending' ? found : known));
    places.read().then(settle, () => settle(null));
    const timer = setTimeout(settle, LIMIT_MS, null);
    return () => clearTimeout(timer);
  }, [places]);
  return place;
}
