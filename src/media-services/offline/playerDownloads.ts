import type { PlayerDownloads } from '@/playback/player/PlayerHost';
import type { OfflineDownloads } from './offlineDownloads';
import { findDownload } from './findDownload';
import { getCoverAddress } from './storedCovers';
import { findStoredAudio } from './storedAudio';

/** The downloads for the player. */
export function createPlayerDownloads({ state, operations }: OfflineDownloads): PlayerDownloads {
  return {
    isReady(userId) {
      const opened = state.getState();
      return opened.userId === userId && (userId === null || opened.isLoaded);
    },
    subscribe: (listener) =>
      state.subscribe((now, before) => {
        // A running download reports ten times a second.
        if (now.userId !== before.userId || now.isLoaded !== before.isLoaded) listener();
      }),
    async findAudio(episodeId) {
      const entry = findDownload(state.getState().episodes, episodeId);
      const file = await findStoredAudio(entry?.audio ?? null);
      return entry && file ? { uri: file.uri, coverUri: getCoverAddress(entry) } : null;
    },
    saveProgress: operations.saveProgress,
    setCompleted: operations.setCompleted,
  };
}
