import type { TFunction } from 'i18next';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import type { ServiceClient } from '@/core/client/typedClient';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import type { PlaybackItem } from '@/playback/playbackItem';
import type { HomePreviews } from './homePreviews';

/** What the catalogue is made from, as it stands when the car asks. */
export type CatalogueContext = {
  apiClient: ServiceClient;
  previews: HomePreviews;
  t: TFunction;
  /** For dates. */
  locale: string;
  userId: string | null;
  /** What the player holds. */
  current: PlaybackItem | null;
  queue: EpisodeQueueItem[];
  downloads: OfflineEpisode[];
};
