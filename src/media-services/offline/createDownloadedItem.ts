/*
 * Turns a stored entry into an item for the player, with the given `uri` as its audio. An episode
 * without a title gets a translated placeholder.
 */
import { i18n } from '@/locales/i18n';
import { getEpisodePlace } from '@/playback/places/episodePlace';
import { parseMediaDuration, type PlaybackItem } from '@/playback/playbackItem';
import { getCoverAddress } from './storedCovers';
import type { OfflineEpisode, OfflineProgress } from './offlineRecords';

/** A download as an item for the player. `uri` comes from `findStoredAudio`, which checks the file. */
export function createDownloadedItem(
  entry: OfflineEpisode,
  uri: string,
  progress: OfflineProgress | null,
): PlaybackItem {
  // The time passed to `getEpisodePlace` is the saved position of an unfinished episode, say 125.
  // Without progress, or once completed, it is 0.
  const { episode } = entry;
  return {
    id: `offline-episode-${episode.Id}`,
    owner: 'episode',
    mediaType: 'audio',
    offline: true,
    uri,
    episodeId: episode.Id,
    episodeSeq: episode.Seq,
    clipId: null,
    title: episode.Title || i18n.t('common.untitledEpisode'),
    subtitle: episode.PodName,
    artworkUrl: getCoverAddress(entry),
    duration: parseMediaDuration(episode.Duration),
    initialTime: getEpisodePlace(episode.Id, { time: progress && !progress.completed ? progress.position : 0 }),
    linkType: episode.LinkType,
  };
}
