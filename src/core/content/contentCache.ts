import { Paths } from 'expo-file-system';
import { openDatabaseAsync } from 'expo-sqlite';
import { registerAccountReset } from '@/core/accountChanges';
import { createContentCache } from './contentCacheStore';

/** In the cache directory, which the phone may empty when it runs out of space. */
const cache = createContentCache(() =>
  openDatabaseAsync('episode-content-cache.db', { useNewConnection: true }, Paths.cache.uri),
);

export const prepareEpisodeContentCache = cache.prepare;
export const loadEpisodeContent = cache.load;
const clearEpisodeContentCache = cache.clear;

registerAccountReset(({ previousUserId }) => {
  if (previousUserId !== null) void clearEpisodeContentCache();
});
