import { Paths } from 'expo-file-system';
import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import { registerAccountReset } from '@/core/accountChanges';
import { createContentCache } from './contentCacheStore';

const FILE = 'episode-content-cache.db';

/** In the cache directory, which the phone may empty when it runs out of space. */
const cache = createContentCache(
  () => openDatabaseAsync(FILE, { useNewConnection: true }, Paths.cache.uri),
  () => deleteDatabaseAsync(FILE, Paths.cache.uri),
);

export const prepareEpisodeContentCache = cache.prepare;
export const loadEpisodeContent = cache.load;
const clearEpisodeContentCache = cache.clear;

registerAccountReset(({ previousUserId }) => {
  if (previousUserId !== null) void clearEpisodeContentCache();
});
