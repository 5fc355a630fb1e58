import { create } from 'zustand';
import type { OfflineProgress } from './offlineRecords';

/**
 * The account's progress in all downloads, for lists. A copy of the database, written only by the downloads service.
 */
export const useOfflinePlaybackStore = create<{
  userId: string | null;
  progress: ReadonlyMap<string, OfflineProgress>;
}>(() => ({ userId: null, progress: new Map() }));

/** Null removes the episodes. Ignored if `userId` is not the account shown. */
export function updateOfflinePlaybackProgress(
  userId: string,
  episodeIds: readonly string[],
  progress: OfflineProgress | null,
): void {
  const shown = useOfflinePlaybackStore.getState();
  if (shown.userId !== userId) return;
  const next = new Map(shown.progress);
  for (const episodeId of episodeIds) {
    if (progress) next.set(episodeId, progress);
    else next.delete(episodeId);
  }
  useOfflinePlaybackStore.setState({ progress: next });
}
