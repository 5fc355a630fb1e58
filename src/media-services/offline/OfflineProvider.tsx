/*
 * Creates the downloads object on top of the app's database, derives the offline source and the
 * player's view from it, and gives both to the tree below through two contexts. The account opener
 * decides whose downloads are open, and unmounting closes them.
 */
import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useAccountOpener } from '@/core/session/useAccountScope';
import type { PlayerDownloads } from '@/playback/player/PlayerHost';
import { createOfflineSource } from './createOfflineSource';
import { OfflineSourceContext } from './offlineContext';
import { createOfflineDownloads } from './offlineDownloads';
import { createPlayerDownloads } from './playerDownloads';

const PlayerDownloadsContext = createContext<PlayerDownloads | null>(null);

/** Keeps the downloads of the signed-in account; mounted once, in the media root. */
export function OfflineProvider({ children }: { children: ReactNode }) {
  const database = useDatabase();
  // The initializer runs once per mount, so these objects keep their identity across renders and
  // share one `downloads`. There is no setter: another `database` would not rebuild them.
  const [{ downloads, playerDownloads, source }] = useState(() => {
    const { objectStorageHost } = runtimeConfig;
    const downloads = createOfflineDownloads({ database, apiClient, objectStorageHost });
    return { downloads, playerDownloads: createPlayerDownloads(downloads), source: createOfflineSource(downloads) };
  });

  useAccountOpener(downloads.openAccount);
  // `downloads.close` is returned, not called: React runs it as the cleanup on unmount.
  useEffect(() => downloads.close, [downloads]);

  return (
    <OfflineSourceContext.Provider value={source}>
      <PlayerDownloadsContext.Provider value={playerDownloads}>{children}</PlayerDownloadsContext.Provider>
    </OfflineSourceContext.Provider>
  );
}

/** What the player needs from the downloads. Only inside the media root. */
export function usePlayerDownloads(): PlayerDownloads {
  const value = useContext(PlayerDownloadsContext);
  // The context's default is null, so a missing provider shows up here and not later as a player
  // without downloads.
  if (!value) throw new Error('usePlayerDownloads must be used inside OfflineProvider');
  return value;
}
