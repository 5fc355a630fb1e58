import type { PlayerDownloads } from '@/playback/player/PlayerHost';
import type { OfflineDownloads } from './offlineDownloads';
import { findDownload } from './findDownload';
import { getCoverAddress } from './storedCovers';
import { findStoredAudio } from './storedAudio';

/** The downloads for the player. */
export function createPlayerDownloads({ state, operations }: OfflineDownloads): PlayerDownloads {
  const isReady = () => state.getState().userId === null || state.getState().isLoaded;
  return {
    isReady,
    subscribe(listener) {
      let wasReady = isReady();
      return state.subscribe(() => {
        if (isReady() === wasReady) return; // a running download reports ten times a second
        wasReady = !wasReady;
        listener();
      });
    },
    async findAudio(episodeId) {
      const entry = findDownload(state.getState().episodes, episodeId);
      const file = await findStoredAudio(entry?.audio ?? null);
      return entry && file ? { uri: file.uri, coverUri: getCoverAddress(entry) } : null;
    },
    saveProgress: operations.saveProgress,
    setCompleted: operations.setCompleted,
  };
}
