import type { TFunction } from 'i18next';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { episodePlaybackFields, inferPlaybackMediaType, parseMediaDuration, type PlaybackItem } from './playbackItem';

/** What the player is given of an episode that the service describes. Null when there is nothing to play. */
export function createEpisodePlaybackItem(
  episode: EpisodeRecord,
  initialTime: number,
  t: TFunction,
): PlaybackItem | null {
  if (!episode.Link) return null;
  const source = { owner: 'episode', offline: false, linkType: episode.LinkType, uri: episode.Link } as const;
  return {
    ...source,
    id: `episode-${episode.Seq}`,
    mediaType: inferPlaybackMediaType(source),
    episodeId: episode.Id,
    episodeSeq: episode.Seq,
    clipId: null,
    title: episode.Title || t('common.untitledEpisode'),
    subtitle: episode.PodName,
    artworkUrl: episode.EpImg || episode.Img,
    duration: parseMediaDuration(episode.Duration),
    initialTime,
    ...episodePlaybackFields({
      isVBR: episode.IsVBR,
      sampleDuration: episode.SampleDuration,
      transcribed: episode.Transcribed,
    }),
  };
}
