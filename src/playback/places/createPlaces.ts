import { registerBeforeSignOut } from '@/core/accountChanges';
import { queryKeys } from '@/core/client/queryKeys';
import type { Clock } from '@/core/clock';
import { getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { keepTrying } from '../keepTrying';
import { resolveEpisodeResumeTime, type PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import {
  doubtPlace,
  findPlace,
  forgetPlayed,
  getUnsentPlaces,
  learnPlace,
  noteCompleted,
  notePlayed,
} from './placeBook';
import { createPlaceBookStore } from './placeBookStore';
import { getOwnEpisode } from './ownEpisode';
import { createPlaceKeeper } from './placeKeeper';
import { askForPlace, findEpisodePlace, type KnownPlace, type ReadPlace } from './placeQuestion';
import { createPlaceReports } from './placeReports';
import { createPlaceWriter } from './placeWriter';

export type Places = ReturnType<typeof createPlaces>;

/**
 * Knows where the listener is in every episode. Stores the places, sends them to the service, and answers where an
 * episode goes on.
 */
export function createPlaces(player: Player, ownHost: PlayerHost) {
  const host = { ...ownHost, clock: inOrder(ownHost.clock) };
  const { clock, database, queryClient } = host;
  const store = createPlaceBookStore(
    {
      read: (userId) => getLocalPreference(database, userId, 'playback.places'),
      write: (userId, book) => setLocalPreference(database, userId, 'playback.places', book),
      now: clock.now,
    },
    ({ toAdvance: playedSeqs }) => player.change('queue', { playedSeqs }),
  );
  const { sendAll, sendPlace } = createPlaceReports(store, host);
  const reports = keepTrying(host, 'places: send', sendAll);
  const keeper = createPlaceKeeper(player, ownHost, {
    getOrder: clock.now,
    store,
    writer: createPlaceWriter(store, host),
    send: reports.run,
    onLeft: () => void queryClient.invalidateQueries({ queryKey: queryKeys.episodeDetail }),
  });

  const getEpisodePlace = (episodeId: string | null, known?: KnownPlace | null) =>
    keeper.getLivePlace(episodeId) ?? findEpisodePlace(store.book, episodeId, known);

  /**
   * Takes over a place from the service. `readAt` is the `now` at which the service was asked. An episode that was
   * playing at `since` already stays where it is.
   */
  function learn(episodeId: string, known: ReadPlace, since = known.readAt): void {
    const { completed = false, readAt, seq } = known;
    const time = resolveEpisodeResumeTime({ ...known, completed });
    const heardAt = host.getServiceTime();
    store.update((book) => learnPlace(book, { episodeId, seq, time, heardAt }, readAt));
    const isUnsent = findPlace(store.book, episodeId)?.confirmedAt === null;
    if (!isUnsent) keeper.takeNewerPlace(episodeId, findEpisodePlace(store.book, episodeId, known), since);
  }

  return {
    /** Resolves when the stored places have been read. */
    whenRead: store.whenRead,
    getEpisodePlace,
    async readEpisodePlace(episodeId: string | null, known?: KnownPlace | null): Promise<number> {
      const account = host.getAccount();
      await account.wait(store.whenRead());
      // Only when the service has the place from here can it tell which device went on last.
      const reply = episodeId && (await askForPlace(host, episodeId, () => account.wait(sendPlace(episodeId))));
      if (reply) learn(episodeId, reply);
      return getEpisodePlace(episodeId, reply || known);
    },
    /** The item with the start time at which its episode goes on. */
    goOn: <Item extends PlaybackItem>(item: Item): Item => ({
      ...item,
      initialTime: getEpisodePlace(item.episodeId, { time: item.initialTime }),
    }),

    now: clock.now,
    learn,
    /**
     * To be called when an edit of the queue has set the service's place to `time`. If that isn't the newest place, the
     * newest is sent. Resolves when this has ended.
     */
    async sendAgain(seq: number, time: number): Promise<void> {
      const { book } = store;
      store.update(() => doubtPlace(book, seq, time));
      if (store.book !== book) await reports.run();
    },
    /** The current episode was heard to its end. */
    finish(duration: number): void {
      const episode = getOwnEpisode(player.state);
      if (episode) store.update((book) => noteCompleted(book, episode.episodeId));
      void keeper.finish(duration);
    },
    /** Hides a finished episode in the queue until `forgetPlayed`. */
    notePlayed: (seq: number) => store.update((book) => notePlayed(book, seq)),
    forgetPlayed: (seqs: readonly number[]) => store.update((book) => forgetPlayed(book, seqs)),

    /** Some places have not been sent to the service yet. */
    hasUnsent: () => getUnsentPlaces(store.book).length > 0,
    /** Sends all places. Resolves when this has ended, whether they arrived or not. */
    send: reports.run,
    subscribe: keeper.subscribe,
    start() {
      const stops = [
        player.subscribe(({ state, previous }) => {
          if (state.account.userId === previous.account.userId) return;
          store.open(state.account.userId);
          void reports.run();
        }),
        keeper.start(),
        reports.start(),
        registerBeforeSignOut(() => keeper.flushPlace().finally(reports.run)),
        () => store.open(null), // otherwise a late reply could overwrite the next player's book
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}

/** Two events never have the same time. So it is known whether the service was asked before or after a report. */
function inOrder({ after, now }: Clock): Clock {
  let last = 0;
  return { after, now: () => (last = Math.max(last + 1, now())) };
}
