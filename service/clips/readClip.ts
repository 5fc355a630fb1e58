/*
 * Looks up a listener's saved clips and builds the reply that describes one clip. A lookup that
 * may find nothing sits beneath one that turns a miss into a 404, so later code can rely on having
 * a clip. Reading then either hands out the stored record or joins it with the processing state of
 * its episode, worked out from the catalogue and the world's clock at the moment of the call.
 */
import type { Clip } from '@/core/client/records/clips';
import { getRunState } from '../catalogue/processingRun';
import { Failure } from '../http/replies';
import type { StoredClip } from '../world/clipShelf';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

export const getClip = ({ clips }: Listener, id: number): StoredClip | undefined =>
  clips.find(({ record }) => record.id === id);

/**
 * Takes the result of getClip and throws on undefined, so callers need no check of their own.
 */
export function requireClip(listener: Listener, id: number): StoredClip {
  const clip = getClip(listener, id);
  if (!clip) throw new Failure(404, { message: 'There is no such clip.' });
  return clip;
}

/** The current state of a clip. If it waits for its episode, it includes the state of that processing. */
export function readClip(world: World, { record }: StoredClip): Clip {
  // A clip that isn't waiting is returned as the stored record itself, not as a copy, so a change
  // to the result would also change the stored clip.
  if (!record.waitingForEpisode) return record;
  // An episode that isn't in the catalogue and one without a run both end up as null here. The
  // state is computed for the current time on every read, and the status is undefined if there is
  // no state.
  const status = getRunState(world.catalogue.episodes.get(record.episodeId)?.run ?? null, world.clock.now())?.queue
    .Status;
  // Spreads into a new object, so the computed state never gets into the stored record. Clients
  // see "waiting" as "processing"; any other status, undefined included, passes through unchanged.
  return { ...record, episodeProcessing: status === 'waiting' ? 'processing' : status };
}
