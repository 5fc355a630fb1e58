import { useMemo } from 'react';
import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';
import { createDevicePreference } from '@/core/preferences/devicePreference';
import { isImportableUrl } from '@/features/import/importableUrl';

const RECENT_SEARCH_LIMIT = 8;
const NONE: string[] = [];

const isSameSearch = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Puts the text first. An entry that differs only in upper and lower case is removed. Links are not recorded. */
export function addRecentSearch(list: string[], text: string): string[] {
  const added = text.trim();
  if (added === '' || isImportableUrl(added)) return list;
  return [added, ...removeRecentSearch(list, added)].slice(0, RECENT_SEARCH_LIMIT);
}

export const removeRecentSearch = (list: string[], text: string) => list.filter((kept) => !isSameSearch(kept, text));

const usePreference = createDevicePreference(
  'search.recentQueries',
  onFirstUse(() => z.array(z.string())),
  NONE,
);

/** The last searches on this device, the newest first. */
export function useRecentSearches() {
  const [items, update] = usePreference();
  return useMemo(
    () => ({
      items: items ?? NONE,
      record: (text: string) => update((list) => addRecentSearch(list, text)),
      remove: (text: string) => update((list) => removeRecentSearch(list, text)),
      clear: () => update(() => NONE),
    }),
    [items, update],
  );
}
