import type { TFunction } from 'i18next';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import type { PlaybackItem } from '@/playback/playbackItem';
import type { HomePreviews } from './homePreviews';

/** What the catalogue is made from. Taken anew for each request. */
export type CatalogueContext = {
  /** Its calls end with the request. */
  apiClient: ServiceClient;
  clock: Clock;
  previews: HomePreviews;
  t: TFunction;
  /** For dates. */
  locale: string;
  userId: string | null;
  /** The player's item. */
  current: PlaybackItem | null;
  queue: EpisodeQueueItem[];
  downloads: OfflineEpisode[];
};
