import { useEffect, useState } from 'react';
import type { ReadingPlaces, StoredPlace } from '../reader/readingPosition';

/** After this time the transcript opens at its top, and a later result is ignored. */
const LIMIT_MS = 300;

/** The stored reading place, or null. If `isWanted` is false, the page doesn't wait for it. */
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
