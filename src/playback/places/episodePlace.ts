import type { Places } from './createPlaces';
import { EMPTY_BOOK } from './placeBook';
import { findEpisodePlace, type KnownPlace } from './placeQuestion';

type Questions = Pick<Places, 'getEpisodePlace' | 'readEpisodePlace'>;

const withoutPlayer: Questions = {
  getEpisodePlace: (episodeId, known) => findEpisodePlace(EMPTY_BOOK, episodeId, known),
  readEpisodePlace: async (episodeId, known) => findEpisodePlace(EMPTY_BOOK, episodeId, known),
};
let places = withoutPlayer;

/** Called by the player when it starts, and with null when it ends. */
export const publishPlaces = (published: Questions | null): void => void (places = published ?? withoutPlayer);

/**
 * Where an episode goes on, in seconds, as far as the device knows: for what shows a place. `known` is what the caller
 * has of the service.
 */
export const getEpisodePlace = (episodeId: string | null, known?: KnownPlace | null): number =>
  places.getEpisodePlace(episodeId, known);

/**
 * The same after asking the service, since another device may have gone on: for what plays or queues an episode. Takes
 * at most 2 s; without an answer `known` counts.
 */
export const readEpisodePlace = (episodeId: string | null, known?: KnownPlace | null): Promise<number> =>
  places.readEpisodePlace(episodeId, known);
