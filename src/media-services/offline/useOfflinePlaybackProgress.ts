import { useAuth } from '@/core/session/AuthProvider';
import { useOfflinePlaybackStore } from './offlinePlaybackStore';
import type { OfflineProgress } from './offlineRecords';

/** The signed-in listener's progress in a downloaded episode. */
export function useOfflinePlaybackProgress(episodeId: string): OfflineProgress | null {
  const userId = useAuth().user?.id ?? null;
  return useOfflinePlaybackStore((state) =>
    userId !== null && state.userId === userId ? (state.progress.get(episodeId) ?? null) : null,
  );
}
