/*
 * Serves the detail of an episode and stores what a listener does with it. The detail route goes
 * through the numbers with a set reply, then finds the episode, checks access and builds a reply
 * whose `states` tell the page how much text it may show. The user routes change marks in
 * `listener.listening`, and the next detail reads them back.
 */
import type { EpisodeDetail, EpisodeDetailStates } from '@/core/client/records/episodes';
import type { Episode } from '../catalogue/catalogue';
import { getRunState, PROCESSING_FAILED } from '../catalogue/processingRun';
import { getEpisodeText } from '../content/episodeText';
import type { Routes } from '../http/calls';
import { accept, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import { getMarks, getPlayback, mark } from '../world/listeningState';
import type { World } from '../world/world';
import { closedEpisodes, closedTexts } from './detailAccess';
import { findEpisodeByAnyId, getEpisode, mayRead } from './findEpisode';

const PREVIEW_LINES = 12;

/**
 * Guests get 'not-login' in both cases: with a preview if there is a transcript, otherwise with
 * the status of the processing run. The run is evaluated at the current clock time, so the answer
 * can change without a write.
 */
function getStates(world: World, listener: Listener | null, episode: Episode): EpisodeDetailStates {
  const { record, run, textVersion } = episode;
  const state = getRunState(run, world.clock.now());
  if (!listener) {
    if (!record.Transcribed) return { state: 'not-login', extra: { transStatus: state?.transStatus } };
    const { summary, lines } = getEpisodeText(record);
    return {
      state: 'not-login',
      extra: { previewContent: { ...summary, transcripts: lines.slice(0, PREVIEW_LINES) } },
    };
  }
  const isReady = record.Transcribed && state?.transStatus !== 'done';
  if (isReady) {
    return {
      state: 'ok',
      extra: { transStatus: 'None', transcriptToken: `tt-${record.Seq}`, contentVersion: `v${textVersion}` },
    };
  }
  // An episode without a run reports 'None' and no progress. The error text is sent for a failed
  // run alone.
  return {
    state: 'trans-available',
    extra: {
      transStatus: state?.transStatus ?? 'None',
      transProgress: state?.queue.Progress ?? undefined,
      errorMsg: state?.transStatus === 'failed' ? PROCESSING_FAILED : undefined,
    },
  };
}

function createDetail(world: World, listener: Listener | null, episode: Episode): EpisodeDetail {
  const { record } = episode;
  const states = getStates(world, listener, episode);
  // A guest has no listening state to read, so the marks get neutral values and `completed` and
  // `isSeen` are left out.
  if (!listener) return { episode: record, states, starred: false, playback: null };
  const marks = getMarks(listener.listening, record.Id);
  return {
    episode: record,
    states,
    starred: marks.isFavorite,
    completed: marks.isCompleted,
    isSeen: marks.isSeen,
    playback: getPlayback(listener.listening, record.Id),
  };
}

export const episodeRoutes = {
  '/api/no-auth/episodes/{episodeId}/detail': {
    get: ({ world, listener, path, query }) => {
      // Comes before the catalogue lookup, because these numbers have no episode and would end in
      // 'not-found'. An id that isn't a number becomes NaN, which matches no key and falls
      // through.
      const closed = closedEpisodes[Number(path.episodeId)];
      if (closed) return closed;
      const closedText = closedTexts[Number(path.episodeId)];
      // Number 1908 loads episode 1134 in its place. From here on `episode` is the one shown, and
      // the access check applies to that one.
      const episode = findEpisodeByAnyId(world, closedText ? String(closedText.shows) : path.episodeId);
      if (!episode) return refuse('not-found');
      if (!mayRead(listener, episode)) return refuse('private-denied');
      // A function, so that the detail is built after the episode may have been marked as seen
      // below, and the reply is based on the new marks.
      const detail = () => createDetail(world, listener, episode);
      // Replaces the computed states, so the reply carries neither preview nor token. It returns
      // before the marking, so opening such a number doesn't mark the shown episode.
      if (closedText) return accept({ ...detail(), states: { state: closedText.state, extra: {} } });
      // Only the episode page sends `newId`. The player reads the same detail, which doesn't mark the episode as read.
      const isOpened = query.newId !== undefined && listener;
      // A listener who set the episode to unread keeps it unread when opening it again.
      if (isOpened && !getMarks(listener.listening, episode.record.Id).staysUnread) {
        mark(listener.listening, episode.record.Id, { isSeen: true });
      }
      return accept(detail());
    },
  },
  '/api/user/episodes/{episodeId}/star': {
    // Unlike the detail, these routes look up by `Id` and don't convert a `Seq`. `getEpisode`
    // throws before anything is stored if the episode can't be seen.
    put: ({ world, listener, path, body: { isFavorite } }) =>
      mark(listener.listening, getEpisode(world, listener, path).record.Id, { isFavorite }),
  },
  '/api/user/episodes/{episodeId}/complete': {
    put: ({ world, listener, path, body: { isCompleted } }) =>
      mark(listener.listening, getEpisode(world, listener, path).record.Id, { isCompleted }),
  },
  '/api/user/episodes/{episodeId}/read': {
    // Unread sets two marks: `isSeen` goes off and `staysUnread` goes on, which stops the detail
    // route from marking the episode at the next visit. Setting it to read clears both effects.
    put: ({ world, listener, path, body: { isRead } }) =>
      mark(listener.listening, getEpisode(world, listener, path).record.Id, { isSeen: isRead, staysUnread: !isRead }),
  },
  '/api/user/episodes/{episodeId}/hide': {
    put: ({ world, listener, path, body: { isHidden } }) =>
      mark(listener.listening, getEpisode(world, listener, path).record.Id, { isHidden }),
  },
  // A shared quote. The app never reads it back, so it isn't stored.
  '/api/user/highlights': { post: () => undefined },
} satisfies Routes;
