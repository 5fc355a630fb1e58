import { create } from 'zustand';
import type { OfflineProgress } from './offlineRecords';

/** The account's progress rows, for lists that show many. The downloads service writes it; the database is the truth. */
export const useOfflinePlaybackStore = create<{
  userId: string | null;
  progress: ReadonlyMap<string, OfflineProgress>;
}>(() => ({ userId: null, progress: new Map() }));

/** Null takes the episode out. What belongs to another account than the one shown changes nothing. */
export function updateOfflinePlaybackProgress(
  userId: string,
  episodeId: string,
  progress: OfflineProgress | null,
): void {
  const shown = useOfflinePlaybackStore.getState();
  if (shown.userId !== userId) return;
  const next = new Map(shown.progress);
  if (progress) next.set(episodeId, progress);
  else next.delete(episodeId);
  useOfflinePlaybackStore.setState({ progress: next });
}
