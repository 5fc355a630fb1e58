/*
 * Answers requests for a listener's inbox and for followed, marked, played and recommended
 * episodes. Rows are built at request time from the catalogue's records, and apart from the
 * recommendations they carry the listener's own marks or playback. The inbox and the followed list
 * both start from getFollowed and end in toFeedRow, but the inbox pages by a cursor while the
 * followed list uses pageOf. Dismissing moves one stored time forward, and the next inbox read
 * compares publish times with it.
 */
import type { FeedEpisodeRow } from '@/core/client/records/episodes';
import { byPublishTime, type Episode, getPublishTime } from '../catalogue/catalogue';
import { getRunState } from '../catalogue/processingRun';
import { mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { holdsText, pageOf } from '../http/paging';
import { accept, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import { type EpisodeMarks, getMarks, getPlayback } from '../world/listeningState';
import type { World } from '../world/world';

/**
 * Seq values, in the order in which the recommendations are returned.
 */
const RECOMMENDED = [1301, 1206, 1503, 1801, 1138, 1401, 1304, 1507, 1209];

/**
 * The spread makes a new array, so sorting leaves the catalogue's map as it is. Episodes without a
 * podcast drop out before follows is asked.
 */
const getFollowed = (world: World, { follows }: Listener): Episode[] =>
  [...world.catalogue.episodes.values()]
    .filter(({ podcast }) => podcast && follows.has(podcast.record.Id))
    .sort(byPublishTime);

const toFeedRow = ({ record }: Episode, { listening }: Listener): FeedEpisodeRow => {
  const { isHidden, isCompleted, isSeen, isFavorite } = getMarks(listening, record.Id);
  // user_episodes stays empty when no marks are stored, which keeps "never marked" distinct from a
  // row whose flags are all false.
  return {
    ...record,
    Playback: getPlayback(listening, record.Id),
    user_episodes: listening.marks.has(record.Id)
      ? [{ IsHidden: isHidden, IsCompleted: isCompleted, IsSeen: isSeen, IsFavorite: isFavorite }]
      : [],
  };
};

/** The cursor names the last row that the device holds: its publish time, "|", its Seq. */
function comesAfter(episode: Episode, cursor: string | null): boolean {
  if (cursor === null) return true;
  // A time that can't be parsed becomes NaN, so both comparisons below fail and the page is empty.
  const [time = '', seq] = cursor.split('|');
  const difference = getPublishTime(episode) - Date.parse(time);
  // Older episodes follow, and Seq breaks ties: after a cursor with Seq 1300, an episode of the
  // same time passes with 1299 but not with 1300, so the last row isn't sent twice.
  return difference < 0 || (difference === 0 && episode.record.Seq < Number(seq));
}

const libraryTabs: Record<string, (marks: EpisodeMarks) => boolean> = {
  Starred: ({ isFavorite }) => isFavorite,
  Read: ({ isSeen }) => isSeen,
  Processed: ({ isProcessed }) => isProcessed,
  Imported: ({ isImported }) => isImported,
  All: () => true,
};

export const libraryRoutes = {
  '/api/user/episodes/inbox': {
    get: ({ world, listener, query }) =>
      getFollowed(world, listener)
        .filter((episode) => {
          const { isCompleted, isHidden } = getMarks(listener.listening, episode.record.Id);
          // Strictly later: an episode published exactly at the dismissed time is gone too.
          return !isCompleted && !isHidden && getPublishTime(episode) > listener.listening.dismissedUntil;
        })
        .filter((episode) => comesAfter(episode, query.cursor))
        .slice(0, query.pageSize)
        .map((episode) => toFeedRow(episode, listener)),
  },
  '/api/user/episodes/inbox/dismiss': {
    post: ({ listener: { listening }, body }) => {
      const cutoff = Date.parse(body.cutoffAt);
      // NaN would pass through Math.max and make every later inbox comparison false, leaving the
      // inbox empty.
      if (Number.isNaN(cutoff)) return refuse('invalid-date');
      // The maximum keeps a late request with an older cutoff from bringing dismissed episodes
      // back.
      listening.dismissedUntil = Math.max(listening.dismissedUntil, cutoff);
      return accept();
    },
  },
  '/api/user/episodes/followed': {
    get: ({ world, listener, query }) =>
      pageOf(
        getFollowed(world, listener).filter(({ record }) => query.options.filter === 'All' || record.Transcribed),
        query,
      ).map((episode) => toFeedRow(episode, listener)),
  },
  '/api/user/episodes/inf': {
    get: ({ world, listener, query }) => {
      // Marks come in insertion order, so the reversal puts the one added last first.
      const rows = [...listener.listening.marks].reverse().flatMap(([id, marks]) => {
        const episode = world.catalogue.episodes.get(id);
        // An unknown tab name gives undefined here and therefore no rows. Hidden episodes appear
        // only when the query asks for hidden ones.
        const belongs = episode && marks.isHidden === query.hidden && libraryTabs[query.type]?.(marks);
        return belongs && holdsText(query.name, episode.record.Title, episode.record.PodName)
          ? [{ episode, marks }]
          : [];
      });
      return pageOf(rows, query).map(({ episode: { record, run }, marks }) => ({
        Episode: record,
        IsCompleted: marks.isCompleted,
        IsSeen: marks.isSeen,
        IsFavorite: marks.isFavorite,
        Playback: getPlayback(listener.listening, record.Id),
        Queue: getRunState(run, world.clock.now())?.queue ?? null,
      }));
    },
  },
  '/api/user/play-history': {
    get: ({ world, listener: { listening }, query }) =>
      pageOf(listening.history, query).map((id) => {
        // The page is cut before the lookup, so an episode that is gone keeps its place in the
        // history as null.
        const record = id === null ? undefined : world.catalogue.episodes.get(id)?.record;
        if (!record) return null;
        const { isCompleted } = getMarks(listening, record.Id);
        return { ...record, UserEpisode: { IsCompleted: isCompleted }, Playback: getPlayback(listening, record.Id) };
      }),
  },
  '/api/user/episodes/foryou': {
    get: ({ world, listener }) =>
      RECOMMENDED.flatMap((seq) => {
        const episode = world.catalogue.findBySeq(seq);
        return episode && mayRead(listener, episode) ? [episode.record] : [];
      }),
  },
} satisfies Routes;
