/*
 * Serves the playback of clips in a row. The context call turns a source into clip ids in playing
 * order, the call by id gives the media of one clip, and the metadata call gives titles and covers
 * for several ids. All three read the listener's stored clips and leave them unchanged.
 */
import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import type { Clip, ClipReviewSource } from '@/core/client/records/clips';
import type { Routes } from '../http/calls';
import { accept, refuse } from '../http/replies';
import type { StoredClip } from '../world/clipShelf';
import type { Listener } from '../world/listener';
import { getClipsOfList } from './clipsOfList';
import { getClip } from './readClip';

const isVideo = ({ audioLocation }: Clip) => audioLocation?.endsWith('.mp4') === true;
/**
 * Both are needed: a clip can have the right status only after its text and audio were filled in.
 */
const isPlayable = ({ record }: StoredClip) => record.status === 'done' && !!record.audioLocation;
/**
 * The summary is null until the clip is finished, so an unfinished clip goes by the title of its
 * episode.
 */
const getTitle = ({ summary, episodeTitle }: Clip) => summary?.title ?? episodeTitle;

/** The clips of a review in order, ready or not, and the name of the review. */
function findClips(
  listener: Listener,
  { sourceType, sourceId }: ClipPlaybackRequest,
): { clips: StoredClip[]; source: ClipReviewSource } | null {
  const { clips, lists } = listener;
  switch (sourceType) {
    case 'clip': {
      const clip = getClip(listener, Number(sourceId));
      return clip ? { clips: [clip], source: { type: 'clip', id: clip.record.id, name: getTitle(clip.record) } } : null;
    }
    case 'episode': {
      const own = clips
        .filter(({ record }) => record.episodeId === sourceId)
        .sort((a, b) => a.record.point - b.record.point);
      // An episode without clips is not null here: it gives an empty list and an empty name, and
      // the caller then refuses it.
      return { clips: own, source: { type: 'episode', id: String(sourceId), name: own[0]?.record.episodeTitle ?? '' } };
    }
    case 'list': {
      const list = lists.find(({ id }) => id === Number(sourceId));
      if (!list) return null;
      return {
        clips: getClipsOfList(listener, list),
        source: { type: 'list', id: list.id, name: list.name, sortMode: list.sortMode },
      };
    }
    case 'recent': {
      // Sorting works in place, so the copy keeps the listener's own order as it is.
      const newestFirst = [...clips].sort((a, b) => b.record.createTime.localeCompare(a.record.createTime));
      return { clips: newestFirst, source: { type: 'recent', id: 'recent', name: 'Recent clips' } };
    }
  }
}

export const clipPlaybackRoutes = {
  '/api/user/clip-playback/context': {
    post: ({ listener, body }) => {
      const found = findClips(listener, body);
      if (!found) return refuse('no-playable-clips');
      // A single clip is always included. The call for its playback says whether it is ready.
      const ready = found.clips.filter(
        (clip) => body.sourceType === 'clip' || (isPlayable(clip) && !(body.audioOnly && isVideo(clip.record))),
      );
      if (ready.length === 0) return refuse('no-playable-clips');
      const clipIds = ready.map(({ record }) => record.id);
      // If the selected clip is missing or was filtered out, indexOf gives -1 and playback starts
      // at 0. With ids 8, 5 and 3, selecting 5 gives index 1. If five clips were found and three
      // are ready, skippedCount is 2.
      return accept({
        clipIds,
        currentIndex: Math.max(0, clipIds.indexOf(body.selectedClipId ?? 0)),
        skippedCount: found.clips.length - ready.length,
        source: found.source,
      });
    },
  },
  '/api/user/clip-playback/{id}': {
    get: ({ listener, path }) => {
      const clip = getClip(listener, path.id);
      // This is stricter than the context call, which lets a single clip through unready and does
      // not look at isSilent.
      if (!clip || clip.isSilent || !isPlayable(clip)) return refuse('clip-not-ready');
      const { record } = clip;
      return accept({
        id: record.id,
        title: getTitle(record),
        cover: record.episodeCover ?? '',
        podcastName: record.podcastName,
        episodeId: record.episodeId,
        episodeSeq: record.episodeSeq,
        mediaType: isVideo(record) ? 'video' : 'audio',
        mediaUrl: record.ossLink ?? '',
      });
    },
  },
  '/api/user/clip-playback/metadata': {
    post: ({ listener, body }) =>
      body.clipIds.flatMap((id) => {
        // Unknown ids drop out, so the answer can be shorter than the request. Match the entries
        // by id, not by position.
        const record = getClip(listener, id)?.record;
        if (!record) return [];
        const { point, podcastName, episodeTitle, episodeCover } = record;
        return [{ id, title: getTitle(record), cover: episodeCover, point, podcastName, episodeTitle }];
      }),
  },
} satisfies Routes;
