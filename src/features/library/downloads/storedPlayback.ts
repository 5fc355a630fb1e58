import type { StoredPlayback } from '@/features/cards/episodes/playbackPresentation';
import type { OfflineProgress } from '@/media-services/offline/offlineRecords';

export const toStoredPlayback = (progress: OfflineProgress | null): StoredPlayback | null =>
  progress && {
    time: progress.position,
    duration: progress.duration,
    progress: progress.duration > 0 ? (progress.position / progress.duration) * 100 : 0,
  };
