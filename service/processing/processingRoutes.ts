import type { ProcessReply } from '@/core/client/paths/episodes';
import type { RateLimit, ReplyEnvelope } from '@/core/client/records/common';
import type { Episode } from '../catalogue/catalogue';
import { getRunState, isUnderWay } from '../catalogue/processingRun';
import { getEpisode, mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { accept, Failure, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import { mark } from '../world/listeningState';
import type { World } from '../world/world';
import { startRun } from './startRun';

const LIMIT_LASTS = 2 * 3_600_000;
/** A request to process "Winter Moorings" fails with an error of the service. */
const BREAKS = 1111;
/** The first run of "A Walk on the Breakwater" fails. */
const FAILS_ONCE = 1105;

/** The reasons why an episode can't be processed. Each has a sample episode. */
export function getProcessingRefusal(world: World, { record }: Episode): ReplyEnvelope<RateLimit> | null {
  if (record.Seq === 1108) {
    return refuse('processing-rate-limited', undefined, { expireAt: world.clock.now() + LIMIT_LASTS });
  }
  if (record.Seq === 1109) return refuse('processing-limit-unavailable');
  if (record.Seq === 1110) return refuse('private');
  return null;
}

/** Starts a run, unless the episode has a text or a run. */
export function requestProcessing(world: World, listener: Listener, episode: Episode): ProcessReply {
  const refusal = getProcessingRefusal(world, episode);
  if (refusal) return refusal;
  mark(listener.listening, episode.record.Id, { isProcessed: true });
  const isNeeded = !episode.record.Transcribed && !isUnderWay(getRunState(episode.run, world.clock.now()));
  if (isNeeded) startRun(world, episode, { fails: episode.record.Seq === FAILS_ONCE && episode.run === null });
  return accept();
}

type ProcessingRequest = { world: World; listener: Listener; path: { episodeId: string } };
const answerRequest = ({ world, listener, path }: ProcessingRequest) => {
  const episode = getEpisode(world, listener, path);
  if (episode.record.Seq === BREAKS) throw new Failure(500);
  return requestProcessing(world, listener, episode);
};

export const processingRoutes = {
  '/api/user/episodes/{episodeId}/process': { post: answerRequest },
  '/api/user/episodes/{episodeId}/retry-process': { post: answerRequest },
  '/api/episodes/progress': {
    post: ({ world, listener, body }) =>
      body.episodeIds.flatMap((id) => {
        const episode = world.catalogue.episodes.get(id);
        if (!episode || !mayRead(listener, episode)) return [];
        const state = getRunState(episode.run, world.clock.now())?.queue;
        if (state) return [{ EpisodeId: id, Status: state.Status, Progress: state.Progress ?? 0 }];
        return episode.record.Transcribed ? [{ EpisodeId: id, Status: 'done' as const, Progress: 100 }] : [];
      }),
  },
} satisfies Routes;
