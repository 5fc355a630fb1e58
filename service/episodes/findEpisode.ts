import type { Episode } from '../catalogue/catalogue';
import { Failure } from '../http/replies';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

export const mayRead = (listener: Listener | null, { ownerId }: { ownerId: string | null }) =>
  ownerId === null || ownerId === listener?.id;

/** Finds an episode by its `Id`. If this listener can't see one, the call fails. */
export function getEpisode(world: World, listener: Listener | null, { episodeId }: { episodeId: string }): Episode {
  const episode = world.catalogue.episodes.get(episodeId);
  if (!episode || !mayRead(listener, episode)) throw new Failure(404, { message: 'There is no such episode.' });
  return episode;
}

export function getEpisodeBySeq(world: World, listener: Listener | null, seq: number): Episode {
  return getEpisode(world, listener, { episodeId: world.catalogue.findBySeq(seq)?.record.Id ?? '' });
}

/** Detail and chat also accept a `Seq`. A value of digits only is always a `Seq`. */
export const findEpisodeByAnyId = (world: World, id: string): Episode | undefined =>
  /^\d+$/.test(id) ? world.catalogue.findBySeq(Number(id)) : world.catalogue.episodes.get(id);
