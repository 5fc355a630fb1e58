import type { Clip } from '@/core/client/records/clips';
import { inferPlaybackMediaType, type PlaybackItem } from '@/playback/playbackItem';

/** A shared clip as the player plays it; null while it has no media. It belongs to no review, so it has no `clipId`. */
export function toSharedClipPlaybackItem(shareId: string, clip: Clip): PlaybackItem | null {
  const { clipEnd, clipStart, ossLink: uri } = clip;
  if (clip.status !== 'done' || !uri) return null;
  return {
    id: `shared-clip-${shareId}`,
    owner: 'clip',
    mediaType: inferPlaybackMediaType({ linkType: null, offline: false, owner: 'clip', uri }),
    uri,
    title: clip.summary?.title ?? clip.episodeTitle,
    subtitle: clip.podcastName,
    artworkUrl: clip.episodeCover || clip.podcastCover || null,
    duration: clipStart == null || clipEnd == null ? null : Math.max(0, clipEnd - clipStart),
    // The media file holds only the clip.
    initialTime: 0,
    episodeId: clip.episodeId,
    episodeSeq: clip.episodeSeq,
    clipId: null,
    linkType: null,
    offline: false,
  };
}
