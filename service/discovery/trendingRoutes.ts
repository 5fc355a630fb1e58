/*
 * Serves the trending lists, either as sections of one reply or page by page. Constant lists of
 * numbers set the rank of episodes, videos and podcasts, and the catalogue supplies the records at
 * each call; a number without a record drops out and leaves no gap. The latest episodes are worked
 * out from the catalogue itself.
 */
import type { EpisodeRecord } from '@/core/client/records/episodes';
import type { TrendingEpisodeEntry, TrendingPodcastEntry } from '@/core/client/records/search';
import type { Catalogue } from '../catalogue/catalogue';
import type { Routes } from '../http/calls';
import { pageOf } from '../http/paging';
import { COLLECTION_PAGE, getCollection, getCollections } from './collections';

const popularVideos = [1501, 1504, 1507, 1503, 1508, 1506];
const popularEpisodes = [
  1102, 1301, 1201, 1401, 1101, 1801, 1112, 1206, 1302, 1127, 1414, 1308, 1133, 1203, 1406, 1113, 1306, 1138, 1802,
  1209, 1409, 1131, 3501, 1303,
];
const popularPodcasts = [11, 13, 12, 15, 18, 14, 35];
const LATEST = 40;

/**
 * Keeps the order of the numbers. The entry `Id` derives from the number, so a number listed twice
 * would give two entries with one `Id`.
 */
const toEntries = (catalogue: Catalogue, seqs: number[]): TrendingEpisodeEntry[] =>
  seqs.flatMap((seq) => {
    const record = catalogue.findBySeq(seq)?.record;
    return record ? [{ Id: `trend-${seq}`, Episode: record }] : [];
  });

const getPodcasts = (catalogue: Catalogue): TrendingPodcastEntry[] =>
  popularPodcasts.flatMap((seq) => {
    const record = catalogue.podcasts.get(`pod-${seq}`)?.record;
    return record ? [{ Id: `trend-${seq}`, Podcast: record }] : [];
  });

/**
 * Takes transcribed episodes that belong to no listener, the most recently updated first. Dates
 * are compared as text, which needs one common format that sorts by time. Episodes without a date
 * count as '' and go last.
 */
const getLatest = (catalogue: Catalogue): EpisodeRecord[] =>
  [...catalogue.episodes.values()]
    .flatMap(({ record, ownerId }) => (ownerId === null && record.Transcribed ? [record] : []))
    .sort((a, b) => (b.UpdateTime ?? '').localeCompare(a.UpdateTime ?? ''))
    .slice(0, LATEST);

/** Puts one video after every four episodes, until no video is left. */
const mixIn = (episodes: number[], videos: number[]) =>
  episodes.flatMap((seq, index) => (index % 4 === 3 ? [seq, videos[(index - 3) / 4]!] : [seq]));

export const trendingRoutes = {
  '/api/trending': {
    get: ({ world: { catalogue }, query }) => {
      const { include } = query.options;
      const wants = (section: (typeof include)[number]) => include.includes(section);
      // A section that wasn't asked for has no key in the reply, which differs from an empty list.
      return {
        ...(wants('collections') ? { collections: getCollections(catalogue).slice(0, 10) } : {}),
        ...(wants('episodes')
          ? { episodes: toEntries(catalogue, popularEpisodes), videos: toEntries(catalogue, popularVideos) }
          : {}),
        ...(wants('podcasts') ? { podcasts: getPodcasts(catalogue) } : {}),
        ...(wants('latest') ? { latestTranscribedEpisodes: getLatest(catalogue) } : {}),
      };
    },
  },
  '/api/trending/episodes': {
    // The numbers are mixed before the lookup, so a number without a record shifts the rhythm of
    // four episodes and a video.
    get: ({ world: { catalogue }, query }) =>
      pageOf(toEntries(catalogue, mixIn(popularEpisodes, popularVideos)), query),
  },
  '/api/trending/podcasts': { get: ({ world: { catalogue }, query }) => pageOf(getPodcasts(catalogue), query) },
  '/api/trending/latest': { get: ({ world: { catalogue }, query }) => pageOf(getLatest(catalogue), query) },
  '/api/trending/collections': {
    get: ({ world: { catalogue }, query: { page } }) => {
      const all = getCollections(catalogue);
      // As if a collection was added between two reads, the second page repeats the last row of the first.
      if (page > 0) return page === 1 ? all.slice(COLLECTION_PAGE - 1) : [];
      return all.slice(0, COLLECTION_PAGE);
    },
  },
  '/api/trending/collections/{seq}': { get: ({ world, path }) => getCollection(world.catalogue, path.seq) },
} satisfies Routes;
