import { useSQLiteContext } from 'expo-sqlite';
import { createContext, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { registerAccountReset } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAuth } from '@/core/session/AuthProvider';
import type { PlayerDownloads } from '@/playback/player/PlayerHost';
import { OfflineContext, type OfflineValue } from './offlineContext';
import { createOfflineDownloads, type OfflineDownloads, type OfflineState } from './offlineDownloads';
import { createPlayerDownloads } from './playerDownloads';

const PlayerDownloadsContext = createContext<PlayerDownloads | null>(null);

/** Keeps the downloads of the signed-in account; mounted once, in the media root. */
export function OfflineProvider({ children }: { children: ReactNode }) {
  const database = useSQLiteContext();
  const { initialized, user } = useAuth();
  const userId = user?.id ?? null;
  const [downloads] = useState(() =>
    createOfflineDownloads({ database, apiClient, objectStorageHost: runtimeConfig.objectStorageHost }),
  );
  const [playerDownloads] = useState(() => createPlayerDownloads(downloads));

  useEffect(() => {
    // Heard before anything renders for the new account, so that nothing inside takes the old downloads for its own.
    const stop = registerAccountReset((change) => void downloads.openAccount(change.userId));
    return () => {
      stop();
      downloads.close();
    };
  }, [downloads]);
  useEffect(() => {
    if (initialized) void downloads.openAccount(userId);
  }, [downloads, initialized, userId]);

  const state = useStore(downloads.state);
  const value = useMemo(
    () => createValue(downloads, state, initialized ? userId : undefined),
    [downloads, state, initialized, userId],
  );
  return (
    <OfflineContext.Provider value={value}>
      <PlayerDownloadsContext.Provider value={playerDownloads}>{children}</PlayerDownloadsContext.Provider>
    </OfflineContext.Provider>
  );
}

/** What the player needs of the downloads; inside the media root only. */
export function usePlayerDownloads(): PlayerDownloads {
  const value = useContext(PlayerDownloadsContext);
  if (!value) throw new Error('usePlayerDownloads must be used inside OfflineProvider');
  return value;
}

/** `userId` is who is signed in now: a moment later than the state, the downloads of another account would show. */
function createValue(
  downloads: OfflineDownloads,
  state: OfflineState,
  userId: string | null | undefined,
): OfflineValue {
  const isLoaded = Boolean(userId) && state.userId === userId && state.isLoaded;
  const episodes = isLoaded ? state.episodes : [];
  return {
    ...downloads,
    episodes,
    downloads: isLoaded ? state.downloads : new Map(),
    ready: userId === null || isLoaded,
    loadFailed: isLoaded && state.loadFailed,
    getEpisode: (episodeId) => episodes.find(({ episode }) => episode.Id === episodeId) ?? null,
  };
}
