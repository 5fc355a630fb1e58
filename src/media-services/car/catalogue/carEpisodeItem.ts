import type { TFunction } from 'i18next';
import type { SavedPlayback } from '@/core/client/records/common';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import {
  episodePlaybackFields,
  inferPlaybackMediaType,
  parseMediaDuration,
  resolveEpisodeResumeTime,
  type PlaybackItem,
} from '@/playback/playbackItem';

/** What the player is given of an episode that the service describes. */
export function carEpisodeItem(
  episode: EpisodeRecord,
  playback: SavedPlayback | null | undefined,
  t: TFunction,
): PlaybackItem {
  const duration = parseMediaDuration(episode.Duration);
  const source = { owner: 'episode', offline: false, linkType: episode.LinkType, uri: episode.Link ?? '' } as const;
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
    duration,
    initialTime: resolveEpisodeResumeTime({
      completed: playback?.completed ?? false,
      duration: playback?.duration ?? duration,
      progress: playback?.progress,
      time: playback?.time ?? 0,
    }),
    ...episodePlaybackFields({
      isVBR: episode.IsVBR,
      sampleDuration: episode.SampleDuration,
      transcribed: episode.Transcribed,
    }),
  };
}
