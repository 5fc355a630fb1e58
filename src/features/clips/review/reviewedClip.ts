import type { Clip, ClipPlaybackMetadata } from '@/core/client/records/clips';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import type { PlaybackItem } from '@/playback/playbackItem';

export type ReviewedClip = ReturnType<typeof describeReviewedClip>;

type Sources = {
  /** The clip's record. Null until it has been read. */
  detail: Clip | null;
  /** From the review's own list, which is read at once for all clips. */
  metadata: ClipPlaybackMetadata | null;
  /** Null unless the player has this clip. */
  item: PlaybackItem | null;
};

/** The clip that the review shows, as far as it is known. Each source belongs to this clip and to no other. */
export function describeReviewedClip({ detail, item, metadata }: Sources) {
  return {
    /** Null while nothing is known about the clip. */
    title: detail?.summary?.title?.trim() || metadata?.title || null,
    podcastName: detail?.podcastName ?? metadata?.podcastName ?? null,
    episodeTitle: detail?.episodeTitle ?? metadata?.episodeTitle ?? null,
    cover: detail?.episodeCover ?? metadata?.cover ?? detail?.podcastCover ?? item?.artworkUrl ?? null,
    /** The cover that colours the sheet. An empty address counts as none here. */
    tintCover: detail?.episodeCover || metadata?.cover || detail?.podcastCover || item?.artworkUrl || null,
    episodeSeq: detail?.episodeSeq ?? item?.episodeSeq ?? null,
    /** Seconds into the episode. */
    point: detail?.point ?? metadata?.point ?? null,
    /** Seconds, as the service cut it. */
    length: detail?.clipStart != null && detail.clipEnd != null ? Math.max(0, detail.clipEnd - detail.clipStart) : 0,
    /** It can be shared and exported. */
    isReady: detail?.status === 'done',
  };
}

export const findMetadata = (metadata: readonly ClipPlaybackMetadata[], clipId: number | null | undefined) =>
  metadata.find(({ id }) => id === clipId) ?? null;

export const getNextClipId = ({ clipIds, currentIndex }: ClipReviewSession) => clipIds[currentIndex + 1] ?? null;
