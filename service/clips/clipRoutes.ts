/*
 * Lets a listener create, read, retry, share and delete clips. A new clip is stored first and then
 * either started or left waiting for its episode's transcript; the later steps run on the world's
 * clock, and clients follow them through the progress call. Shared clips are also found without an
 * account, by their share id.
 */
import type { Episode } from '../catalogue/catalogue';
import { getSeconds } from '../content/episodeText';
import { mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { holdsText, pageOf } from '../http/paging';
import { accept, refuse } from '../http/replies';
import { removeFromList } from '../world/storedList';
import { createClip, startClip } from './makeClip';
import { getClip, readClip, requireClip } from './readClip';

/**
 * A difference of exactly 2 still counts as the same audio: for a recording of 1800, a playing
 * duration of 1802 passes and 1803 marks the clip.
 */
const TOLERATED_DIFFERENCE = 2;

/** If the recording is longer or shorter than the transcribed one, it has other ads, and the clip's time may be off. */
const isOtherAudio = ({ record }: Episode, playingDuration: number | undefined) =>
  playingDuration !== undefined && Math.abs(playingDuration - getSeconds(record)) > TOLERATED_DIFFERENCE;

export const clipRoutes = {
  '/api/user/clips': {
    // Filters before paging, so that pages are cut from the matches only, and reads just the clips
    // of that page.
    get: ({ world, listener, query }) =>
      pageOf(
        listener.clips.filter(({ record }) => holdsText(query.episodeTitle, record.episodeTitle)),
        query,
      ).map((clip) => readClip(world, clip)),
    post: ({ world, listener, body }) => {
      if (body.expectedUserId !== undefined && body.expectedUserId !== listener.id) return refuse('ACCOUNT_MISMATCH');
      // A repeated request gets the id of the clip it made the first time. Without a requestId
      // there is nothing to compare, so each call makes a new clip.
      const known = body.requestId && listener.clips.find(({ requestId }) => requestId === body.requestId);
      if (known) return accept({ clipId: known.record.id });
      const episode = world.catalogue.episodes.get(body.episodeId);
      if (!episode || !mayRead(listener, episode)) return refuse('EPISODE_NOT_FOUND');
      if (!episode.record.Transcribed && !body.waitForEpisode) return refuse('EPISODE_NOT_TRANSCRIBED');

      const clip = createClip(world, listener, episode, body.point);
      clip.requestId = body.requestId;
      if (isOtherAudio(episode, body.playingDuration)) clip.record.timeMayBeInaccurate = true;
      // Without a transcript no timer starts. The clip rests until startWaitingClips finds its
      // mark.
      if (episode.record.Transcribed) startClip(world, listener, clip);
      else clip.record.waitingForEpisode = true;
      return accept({ clipId: clip.record.id });
    },
  },
  '/api/user/clips/by-episode': {
    get: ({ world, listener, query }) =>
      listener.clips
        .filter(({ record }) => record.episodeId === query.episodeId)
        .sort((a, b) => a.record.point - b.record.point)
        .map((clip) => readClip(world, clip)),
  },
  '/api/user/clips/{id}': {
    get: ({ world, listener, path }) => {
      const clip = getClip(listener, path.id);
      return clip ? readClip(world, clip) : null;
    },
    delete: ({ world, listener, path }) => {
      const clip = getClip(listener, path.id);
      if (!clip) return refuse('not-found', 'This clip no longer exists.');
      // Leaving this array also ends a clip in progress, because finishLater checks it before it
      // fills in the result.
      listener.clips = listener.clips.filter((other) => other !== clip);
      for (const list of listener.lists)
        if (list.type === 'Clips') removeFromList(list, [String(path.id)], world.isoTime());
      return accept();
    },
  },
  '/api/user/clips/{id}/retry': {
    post: ({ world, listener, path }) => {
      const clip = getClip(listener, path.id);
      if (!clip) return refuse('not-found', 'This clip no longer exists.');
      // Only a failed clip starts again. The start sets it back to waiting, so a second retry adds
      // no second set of timers.
      if (clip.record.status === 'failed') startClip(world, listener, clip);
      return accept();
    },
  },
  '/api/user/clips/progress': {
    post: ({ world, listener, body }) =>
      body.clipIds.flatMap((id) => {
        const clip = getClip(listener, id);
        // An unknown id is left out of the answer instead of failing the whole call.
        if (!clip) return [];
        const { status, waitingForEpisode, episodeProcessing } = readClip(world, clip);
        return [
          {
            ClipId: id,
            Status: status,
            WaitingForEpisode: waitingForEpisode ?? false,
            EpisodeProcessing: episodeProcessing,
          },
        ];
      }),
  },
  '/api/user/clips/{id}/share': {
    put: ({ listener, path, body: { shared } }) => {
      const clip = requireClip(listener, path.id);
      // The id is made once and kept when sharing ends, so sharing again brings the same one back.
      clip.shareId ??= `clip-${crypto.randomUUID()}`;
      clip.record.shared = shared ? clip.shareId : null;
      return clip.record.shared;
    },
  },
  '/api/no-auth/clips/{id}': {
    get: ({ world, path }) => {
      const all = [...world.listeners.values()].flatMap(({ clips }) => clips);
      // Compares the share id, not the clip's number. A clip that is no longer shared holds null
      // and matches no path.
      const clip = all.find(({ record }) => record.shared === path.id);
      return clip ? readClip(world, clip) : null;
    },
  },
} satisfies Routes;
