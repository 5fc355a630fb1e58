import type { Episode } from '../catalogue/catalogue';
import { Failure } from '../http/replies';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

export const mayRead = (listener: Listener | null, { ownerId }: { ownerId: string | null }) =>
  ownerId === null || ownerId === listener?.id;

/** The episode of an `Id`; the call fails when there is none for this listener. */
export function getEpisode(world: World, listener: Listener | null, { episodeId }: { episodeId: string }): Episode {
  const episode = world.catalogue.episodes.get(episodeId);
  if (!episode || !mayRead(listener, episode)) throw new Failure(404, { message: 'There is no such episode.' });
  return episode;
}

export function getEpisodeBySeq(world: World, listener: Listener | null, seq: number): Episode {
  return getEpisode(world, listener, { episodeId: world.catalogue.findBySeq(seq)?.record.Id ?? '' });
}

/** The detail and the chat take a Seq, too: digits are always one. */
export const findEpisodeByAnyId = (world: World, id: string): Episode | undefined =>
  /^\d+$/.test(id) ? world.catalogue.findBySeq(Number(id)) : world.catalogue.episodes.get(id);
