/*
 * Picks the downloads that a car can play and turns one of them into a node. The check is made on
 * the path of the stored file, not on the episode's online address. Picking is separate from
 * building, so a caller can cut the playable entries to a page first.
 */
import { getCoverAddress } from '@/media-services/offline/storedCovers';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import { isCarAudioItem } from '@/playback/carAudio';
import { formatEpisodeDate, formatEpisodeDuration } from '@/ui/dates';
import { playableNode, type CarMediaNode } from './CarMediaNode';
import { toDownloadMediaId } from './carMediaId';
import type { CatalogueContext } from './catalogueContext';

/** The downloads that a car can play. */
export const getCarDownloads = (downloads: OfflineEpisode[]): OfflineEpisode[] =>
  downloads.filter(
    ({ audio, episode, state }) =>
      state === 'ready' &&
      audio !== null &&
      isCarAudioItem({ mediaType: 'audio', linkType: episode.LinkType, uri: audio.path }),
  );

/**
 * An empty title also gets the untitled text, since `||` is used rather than `??`.
 */
export function downloadNode(
  entry: OfflineEpisode,
  { locale, t }: Pick<CatalogueContext, 'locale' | 't'>,
): CarMediaNode {
  const { episode } = entry;
  return playableNode(toDownloadMediaId(episode.Id), {
    title: episode.Title || t('common.untitledEpisode'),
    subtitle: [
      formatEpisodeDate(episode.PublishTime, locale),
      formatEpisodeDuration(episode.Duration, t),
      episode.PodName,
    ],
    artwork: getCoverAddress(entry),
  });
}
