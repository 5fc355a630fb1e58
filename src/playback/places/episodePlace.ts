import type { Places } from './createPlaces';
import { EMPTY_BOOK } from './placeBook';
import { findEpisodePlace, type KnownPlace } from './placeQuestion';

type Questions = Pick<Places, 'getEpisodePlace' | 'readEpisodePlace'>;

const withoutPlayer: Questions = {
  getEpisodePlace: (episodeId, known) => findEpisodePlace(EMPTY_BOOK, episodeId, known),
  readEpisodePlace: async (episodeId, known) => findEpisodePlace(EMPTY_BOOK, episodeId, known),
};
let places = withoutPlayer;

/** The player calls this when it starts, and with null when it ends. */
export const publishPlaces = (published: Questions | null): void => void (places = published ?? withoutPlayer);

/**
 * Where an episode goes on, in seconds. For everything that shows a place. `known` is what the caller has from the
 * service.
 */
export const getEpisodePlace = (episodeId: string | null, known?: KnownPlace | null): number =>
  places.getEpisodePlace(episodeId, known);

/**
 * The same, but asks the service first, because another device may have gone on. For everything that plays or queues an
 * episode. Takes at most 2 s. Without an answer, `known` is used.
 */
export const readEpisodePlace = (episodeId: string | null, known?: KnownPlace | null): Promise<number> =>
  places.readEpisodePlace(episodeId, known);
