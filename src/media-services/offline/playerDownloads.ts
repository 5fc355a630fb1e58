import type { PlayerDownloads } from '@/playback/player/PlayerHost';
import type { OfflineDownloads } from './offlineDownloads';
import { resolveDocumentFile } from './offlineFiles';
import { findStoredAudio } from './storedAudio';

/** The downloads as the player sees them. */
export const createPlayerDownloads = ({ state, saveProgress, setCompleted }: OfflineDownloads): PlayerDownloads => ({
  isReady: () => state.getState().userId === null || state.getState().isLoaded,
  subscribe: (listener) => state.subscribe(listener),
  async findAudio(episodeId) {
    const entry = state.getState().episodes.find(({ episode }) => episode.Id === episodeId);
    const file = await findStoredAudio(entry?.audio ?? null);
    if (!entry || !file) return null;
    const coverPath = entry.episodeCoverPath ?? entry.podcastCoverPath;
    return { uri: file.uri, coverUri: coverPath && resolveDocumentFile(coverPath).uri };
  },
  saveProgress,
  setCompleted,
});
