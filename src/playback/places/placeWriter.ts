import { noteFailure } from '@/core/noteFailure';
import { clampPlaybackTime, type PlaybackItem } from '../playbackItem';
import { getItemDuration } from '../player/itemPosition';
import type { PlayerHost } from '../player/PlayerHost';
import type { PlayerState } from '../player/playerState';
import { getOwnEpisode } from './ownEpisode';
import { writePlace } from './placeBook';
import type { PlaceBookStore } from './placeBookStore';

type Position = { time: number; duration: number | null; isOver?: boolean };

export type PlaceWriter = ReturnType<typeof createPlaceWriter>;

/** Writes places into the book. The place of a download is also stored with the download. */
export function createPlaceWriter(
  store: PlaceBookStore,
  { downloads, getServiceTime }: Pick<PlayerHost, 'downloads' | 'getServiceTime'>,
) {
  function write({ episodeId, episodeSeq: seq }: PlaybackItem, { duration, isOver, time }: Position): void {
    if (episodeId === null) return;
    const heard = { time: clampPlaybackTime(time, duration), duration, isOver, heardAt: getServiceTime() };
    store.update((book) => writePlace(book, { episodeId, seq, ...heard }));
  }

  return {
    write,
    writeCurrent(state: PlayerState, time: number, { isOver }: Pick<Position, 'isOver'>): void {
      const episode = getOwnEpisode(state);
      if (episode) write(episode, { time, duration: getItemDuration(state), isOver });
    },
    /** Resolves once the download has the place, or the write has failed. */
    async writeDownload(state: PlayerState, time: number): Promise<void> {
      const episode = getOwnEpisode(state);
      if (!episode?.offline) return;
      const stored = downloads.saveProgress(episode.episodeId, time, getItemDuration(state) ?? 0);
      await stored.catch((error) => noteFailure('places: store with the download', error));
    },
  };
}
