import { useMemo } from 'react';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useEpisodePlayerSelector } from '@/playback/player/usePlayer';
import type { LocateParams } from '@/navigation/contentNavigation';
import {
  buildSeekSegments,
  getPlayerCaptionKind,
  type PlayerChapter,
  type SeekSegment,
} from '../content/playerChapters';
import { usePlayerEpisodeContent } from '../content/usePlayerEpisodeContent';
import { usePlayerEpisodeDetail } from '../content/usePlayerEpisodeDetail';

const NO_CHAPTERS: PlayerChapter[] = [];
const NO_SEGMENTS: SeekSegment[] = [];

export type PlayerPage = ReturnType<typeof usePlayerPage>;

/** Everything that the full player shows of its episode. The object changes only with its values, not on every tick. */
export function usePlayerPage(item: PlaybackItem, active: boolean) {
  const duration = useEpisodePlayerSelector(({ status }) => status.duration) || item.duration || 0;
  const error = useEpisodePlayerSelector(({ status }) => status.error);
  const daiStatus = useEpisodePlayerSelector((player) => player.daiStatus);
  const daiAlignment = useEpisodePlayerSelector((player) => player.daiAlignment);
  const alignment = daiStatus === 'done' ? daiAlignment : null;

  const detail = usePlayerEpisodeDetail(item, active);
  const content = usePlayerEpisodeContent({ active, alignment, detail, duration, item });
  const captionKind = getPlayerCaptionKind({
    contentReady: content.locations !== null,
    daiStatus,
    isVBR: item.isVBR === true,
    offline: item.offline,
    offlineTranscript: content.offlineTranscript,
    restricted: content.restricted,
    status: detail.processingStatus,
    transcribed: content.transcribed,
  });
  // Without a transcript that fits the audio, its chapters and ads would stand in the wrong places.
  const isPlaced = captionKind === 'caption';
  const chapters = isPlaced ? content.chapters : NO_CHAPTERS;
  const segments = useMemo(
    () => (isPlaced ? buildSeekSegments(chapters, content.dynamicRanges, duration) : NO_SEGMENTS),
    [chapters, content.dynamicRanges, duration, isPlaced],
  );
  const { locations, transcriptItems } = content;
  const isDeleted = useOfflineSelector(
    ({ getEpisode, loadFailed, ready }) =>
      item.offline && item.episodeId !== null && ready && !loadFailed && !getEpisode(item.episodeId),
  );
  const link = useMemo(() => getPageLink(item, isDeleted), [isDeleted, item]);
  return useMemo(
    () => ({
      alignment,
      captionKind,
      chapters,
      detail,
      duration,
      error,
      item,
      link,
      locations,
      segments,
      transcriptItems,
    }),
    [alignment, captionKind, chapters, detail, duration, error, item, link, locations, segments, transcriptItems],
  );
}

type PageLink = { pathname: '/downloads/[id]' | '/episodes/[id]'; params: { id: string } & LocateParams };

/**
 * The page of the episode; null while the item doesn't say which one it is. A download that has been deleted leads to the
 * online page.
 */
function getPageLink({ episodeId, episodeSeq, offline }: PlaybackItem, isDeleted: boolean): PageLink | null {
  if (offline && !isDeleted)
    return episodeId === null ? null : { pathname: '/downloads/[id]', params: { id: episodeId } };
  return episodeSeq === null ? null : { pathname: '/episodes/[id]', params: { id: String(episodeSeq) } };
}
