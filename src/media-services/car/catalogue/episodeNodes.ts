/*
 * Turns the service's different episode records into the same kind of playable node. Queue, saved,
 * followed and podcast rows become playback items first and then pass through episodeNodes, which
 * drops what a car can't play. Suggested episodes go round that check, as they may still lack an
 * address. Because rows can be dropped, the number of nodes doesn't tell whether the service has
 * another page.
 */
import type { EpisodeRecord, FeedEpisodeRow } from '@/core/client/records/episodes';
import type { PodcastEpisodeItem } from '@/core/client/records/podcasts';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { isCarAudioItem } from '@/playback/carAudio';
import { createEpisodePlaybackItem } from '@/playback/episodeItem';
import { toQueuePlaybackItems } from '@/playback/episodeQueue';
import { parseMediaDuration, type PlaybackItem } from '@/playback/playbackItem';
import { formatEpisodeDate, formatEpisodeDuration } from '@/ui/dates';
import { playableNode, type CarMediaNode } from './CarMediaNode';
import { toEpisodeMediaId } from './carMediaId';
import type { CatalogueContext } from './catalogueContext';

type Language = Pick<CatalogueContext, 'locale' | 't'>;
type Saved = { Episode: EpisodeRecord | null };

type Shown = Pick<
  PlaybackItem,
  'artworkUrl' | 'duration' | 'episodeId' | 'linkType' | 'mediaType' | 'subtitle' | 'title' | 'uri'
>;
type Around = { date?: string | null; fallbackArtwork?: string | null };

/** An empty list if a car can't play the episode. */
export function episodeNodes(item: Shown, t: Language['t'], { date, fallbackArtwork }: Around = {}): CarMediaNode[] {
  // The node's id is made from the episode id, so an item without one can't be listed. The empty
  // address that podcastEpisodeNodes fills in for a missing one is also stopped here.
  if (!item.episodeId || !item.uri || !isCarAudioItem(item)) return [];
  const node = playableNode(toEpisodeMediaId(item.episodeId), {
    title: item.title,
    subtitle: [date, formatEpisodeDuration(item.duration?.toString(), t), item.subtitle],
    artwork: item.artworkUrl,
    fallbackArtwork,
  });
  return [node];
}

export const queueNodes = (queue: EpisodeQueueItem[], t: Language['t']): CarMediaNode[] =>
  toQueuePlaybackItems(queue).flatMap((item) => episodeNodes(item, t));

/** Episodes of the listener's lists. `Episode` is null for those that the service no longer has. */
export const savedEpisodeNodes = (rows: Saved[], { locale, t }: Language): CarMediaNode[] =>
  rows.flatMap(({ Episode }) => {
    // The node carries no place, so 0 is enough here. loadCarEpisode reads the listener's own
    // place when it loads the episode.
    const item = Episode && createEpisodePlaybackItem(Episode, 0, t);
    if (!item) return [];
    const date = formatEpisodeDate(Episode.PublishTime, locale);
    return episodeNodes(item, t, { date, fallbackArtwork: Episode.Img });
  });

/**
 * A row is left out only if its first `user_episodes` entry marks it hidden, so a row without an
 * entry stays. The row is itself the episode, hence the wrapping for savedEpisodeNodes.
 */
export const updateNodes = (rows: FeedEpisodeRow[], language: Language): CarMediaNode[] =>
  savedEpisodeNodes(
    rows.filter((row) => !row.user_episodes?.[0]?.IsHidden).map((row) => ({ Episode: row })),
    language,
  );

/** Episodes that the service suggests. Some have no audio address yet: it is read when one is played. */
export const cardNodes = (episodes: EpisodeRecord[], { locale, t }: Language): CarMediaNode[] =>
  episodes
    .filter(({ LinkType }) => isCarAudioItem({ mediaType: 'audio', linkType: LinkType, uri: '' }))
    .map((episode) =>
      playableNode(toEpisodeMediaId(episode.Id), {
        title: episode.Title || t('common.untitledEpisode'),
        subtitle: [
          formatEpisodeDate(episode.PublishTime, locale),
          formatEpisodeDuration(episode.Duration, t),
          episode.PodName,
        ],
        artwork: episode.EpImg || episode.Img,
        fallbackArtwork: episode.Img,
      }),
    );

export const podcastEpisodeNodes = (episodes: PodcastEpisodeItem[], { locale, t }: Language): CarMediaNode[] =>
  episodes.flatMap((episode) => {
    // These rows have field names of their own, so the item is put together by hand. An empty
    // `epCover` gives way to `cover`, just as a missing one does.
    const item = {
      mediaType: 'audio' as const,
      linkType: episode.linkType,
      uri: episode.src ?? '',
      episodeId: episode.id,
      title: episode.title || t('common.untitledEpisode'),
      subtitle: episode.podcastTitle,
      artworkUrl: episode.epCover || episode.cover,
      duration: parseMediaDuration(episode.duration),
    };
    return episodeNodes(item, t, { date: readFeedDate(episode.date, locale), fallbackArtwork: episode.cover });
  });

/** A date in a feed's own words is shown unchanged. A machine-readable one is formatted. */
function readFeedDate(date: string, locale: string): string | null {
  if (date === 'Unknown') return null;
  // The pattern needs a T right after the day, so a full timestamp is formatted, while a bare day
  // without a time is returned as it stands.
  return /^\d{4}-\d\d-\d\dT/.test(date) ? formatEpisodeDate(date, locale) : date;
}
