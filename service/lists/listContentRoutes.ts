/*
 * Serves what is inside a listener's list: pages of episodes, podcasts or clips, a playable queue,
 * and a bulk start of processing. Routes fetch the list through getList, which throws for an
 * unknown id, and then join its entries with the catalogue. Names are filtered before pageOf cuts
 * the page. The two entry converters are exported because shared lists are read through them as
 * well.
 */
import type { ListProcessingResult } from '@/core/client/paths/lists';
import type { ListEpisodeEntry, ListPodcastEntry } from '@/core/client/records/lists';
import { getRunState, isUnderWay } from '../catalogue/processingRun';
import { getClipsOfList } from '../clips/clipsOfList';
import { readClip } from '../clips/readClip';
import { mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { holdsText, pageOf } from '../http/paging';
import { accept } from '../http/replies';
import { getProcessingRefusal, requestProcessing } from '../processing/processingRoutes';
import { toQueueItem } from '../queue/queueRoutes';
import type { Listener } from '../world/listener';
import { getPlayback } from '../world/listeningState';
import type { StoredList } from '../world/storedList';
import type { World } from '../world/world';
import { getList } from './listRoutes';

/**
 * Counts successful starts within one request; the next request begins at zero again.
 */
const STARTED_AT_ONCE = 3;

/**
 * The stored titles are returned even if the episode is gone or the reader may not read it; only
 * Episode becomes null then. A null reader stands for a request without a listener.
 */
export function toEpisodeEntry(
  world: World,
  reader: Listener | null,
  entry: StoredList['entries'][number],
): ListEpisodeEntry {
  const episode = world.catalogue.episodes.get(entry.item);
  return {
    Id: entry.id,
    EpisodeId: entry.item,
    EpisodeTitle: entry.title,
    PodcastName: entry.podcastName,
    Episode: episode && mayRead(reader, episode) ? episode.record : null,
  };
}

/**
 * Returns an array for use with flatMap, where a podcast that is gone simply vanishes. As callers
 * cut the page first, such a page can come out shorter.
 */
export function toPodcastEntry(world: World, entry: StoredList['entries'][number]): ListPodcastEntry[] {
  const podcast = world.catalogue.podcasts.get(entry.item);
  if (!podcast) return [];
  return [{ Id: entry.id, PodcastId: entry.item, PodcastName: entry.podcastName, Podcast: podcast.record }];
}

/** Starts processing for a few episodes at once. The others are counted by the reason why they were skipped. */
function processList(world: World, listener: Listener, list: StoredList): ListProcessingResult {
  const result = {
    startedCount: 0,
    remainingCount: 0,
    skippedProcessedCount: 0,
    skippedQueuedCount: 0,
    skippedPrivateCount: 0,
    skippedMissingCount: 0,
  };
  // Filled by the first refusal that isn't about one private episode. From then on no further
  // start is tried.
  let stopped: Pick<ListProcessingResult, 'stoppedReason' | 'limitExpireAt'> = {};
  for (const { item } of list.entries) {
    const episode = world.catalogue.episodes.get(item);
    // The order of these checks decides the counter, as an episode is counted under the first
    // reason that fits. A processed episode counts as processed even if the limit has been
    // reached.
    if (!episode) result.skippedMissingCount++;
    else if (episode.record.Transcribed) result.skippedProcessedCount++;
    else if (isUnderWay(getRunState(episode.run, world.clock.now()))) result.skippedQueuedCount++;
    else if (episode.record.Indexed === -1 && episode.ownerId !== listener.id) result.skippedPrivateCount++;
    else if (stopped.stoppedReason || result.startedCount === STARTED_AT_ONCE) result.remainingCount++;
    else {
      const refusal = getProcessingRefusal(world, episode);
      // Privacy concerns this episode alone, so the loop goes on trying the others.
      if (refusal?.errorCode === 'private') result.skippedPrivateCount++;
      else if (refusal) {
        const limit = refusal.result;
        // The refusal carries the expiry either inside an object or as the plain result.
        const limitExpireAt = typeof limit === 'object' ? limit?.expireAt : limit;
        stopped = { stoppedReason: refusal.errorCode, ...(limitExpireAt ? { limitExpireAt } : {}) };
        result.remainingCount++;
      } else if (requestProcessing(world, listener, episode)?.success) result.startedCount++;
    }
  }
  return { ...result, ...stopped };
}

export const listContentRoutes = {
  '/api/user/lists/{id}/episodes/inf': {
    get: ({ world, listener, path, query }) => {
      // The search uses the titles stored in the entries, so an episode that has disappeared can
      // still be found.
      const fitting = getList(listener, path).entries.filter((entry) =>
        holdsText(query.name, entry.title, entry.podcastName),
      );
      return pageOf(fitting, query).map((entry) => ({
        ...toEpisodeEntry(world, listener, entry),
        Playback: getPlayback(listener.listening, entry.item),
        Queue: getRunState(world.catalogue.episodes.get(entry.item)?.run ?? null, world.clock.now())?.queue ?? null,
      }));
    },
  },
  '/api/user/lists/{id}/podcasts/inf': {
    get: ({ world, listener, path, query }) => {
      const fitting = getList(listener, path).entries.filter(({ title }) => holdsText(query.name, title));
      return pageOf(fitting, query).flatMap((entry) => toPodcastEntry(world, entry));
    },
  },
  '/api/user/lists/{id}/clips/inf': {
    get: ({ world, listener, path, query }) => {
      // Clips are read before filtering because the search needs their content and episode title.
      // getClipsOfList settles which clips there are and in what order.
      const clips = getClipsOfList(listener, getList(listener, path)).map((clip) => readClip(world, clip));
      return pageOf(
        clips.filter(({ summary, content, episodeTitle }) =>
          holdsText(query.name, summary?.title, content, episodeTitle),
        ),
        query,
      );
    },
  },
  '/api/user/lists/{id}/episodes/playlist': {
    get: ({ world, listener, path }) => {
      const { entries } = getList(listener, path);
      // Only episodes with a Link can be queued. A list of five entries, two of them without one,
      // gives an itemCount of 3 and a totalCount of 5.
      const items = entries.flatMap(({ item }) => {
        const episode = world.catalogue.episodes.get(item);
        return episode?.record.Link ? [toQueueItem(episode, listener.listening)] : [];
      });
      return accept({ itemCount: items.length, totalCount: entries.length, items });
    },
  },
  '/api/user/lists/{id}/episodes/process': {
    post: ({ world, listener, path }) => accept(processList(world, listener, getList(listener, path))),
  },
  '/api/user/lists/{id}/clips/sort': {
    put: ({ listener, path, body }) => {
      // Changes the sort mode only; updatedAt stays as it was.
      getList(listener, path).sortMode = body.sortMode;
    },
  },
} satisfies Routes;
