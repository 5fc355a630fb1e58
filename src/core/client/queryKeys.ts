import type { QueryClient } from '@tanstack/react-query';
import { answerWithin } from '../answerWithin';
import { systemClock } from '../clock';
import type { Paths } from './paths';

/** After a write, a button stays busy no longer than this for the reads that show it. */
const READ_AGAIN_LIMIT_MS = 3000;

export type ReadPath = { [Path in keyof Paths]: 'get' extends keyof Paths[Path] ? Path : never }[keyof Paths];

/** The key of all cached reads of a path template, whatever their parameters. */
export const getQueryKey = <Path extends ReadPath>(path: Path) => ['get', path] as const;

export const queryKeys = {
  clipDetail: getQueryKey('/api/user/clips/{id}'),
  clips: getQueryKey('/api/user/clips'),
  clipsByEpisode: getQueryKey('/api/user/clips/by-episode'),
  episodeDetail: getQueryKey('/api/no-auth/episodes/{episodeId}/detail'),
  episodesFollowed: getQueryKey('/api/user/episodes/followed'),
  episodesInbox: getQueryKey('/api/user/episodes/inbox'),
  episodesInf: getQueryKey('/api/user/episodes/inf'),
  listClipsInf: getQueryKey('/api/user/lists/{id}/clips/inf'),
  listDetail: getQueryKey('/api/user/lists/{id}'),
  listEpisodesInf: getQueryKey('/api/user/lists/{id}/episodes/inf'),
  listsAll: getQueryKey('/api/user/lists/all'),
  listsInf: getQueryKey('/api/user/lists/inf'),
  podcastDetail: getQueryKey('/api/no-auth/podcasts/{podId}/detail'),
  podcastEpisodesInf: getQueryKey('/api/no-auth/podcasts/{podId}/episodes/inf'),
  podcastsInf: getQueryKey('/api/user/podcasts/inf'),
  uploadAudios: getQueryKey('/api/user/upload-audios'),
};

type QueryKeyGroup = readonly (readonly string[])[];

/** The listener starred an episode, completed it or marked it unread. */
export const EPISODE_STATUS_QUERY_KEYS: QueryKeyGroup = [
  queryKeys.episodeDetail,
  queryKeys.episodesInf,
  queryKeys.episodesFollowed,
  queryKeys.episodesInbox,
  queryKeys.podcastEpisodesInf,
  queryKeys.listEpisodesInf,
];

/** An episode's processing finished or was asked for, and its clips may wait for that. */
export const EPISODE_PROCESSED_QUERY_KEYS: QueryKeyGroup = [
  ...EPISODE_STATUS_QUERY_KEYS,
  queryKeys.uploadAudios,
  queryKeys.clips,
  queryKeys.clipsByEpisode,
  queryKeys.clipDetail,
];

export const CLIP_DELETED_QUERY_KEYS: QueryKeyGroup = [
  queryKeys.clips,
  queryKeys.clipsByEpisode,
  queryKeys.listClipsInf,
  queryKeys.listDetail,
  queryKeys.listsAll,
  queryKeys.listsInf,
];

export const invalidateEpisodeProcessed = (client: QueryClient): Promise<void> =>
  readAgain(client, ...EPISODE_PROCESSED_QUERY_KEYS);

export const invalidateEpisodeStatus = (client: QueryClient): Promise<void> =>
  readAgain(client, ...EPISODE_STATUS_QUERY_KEYS);

export const invalidateClipDeleted = (client: QueryClient): Promise<void> =>
  readAgain(client, ...CLIP_DELETED_QUERY_KEYS);

/**
 * After a write that the service has taken: everything on the screen that it has changed is read again. Resolves when it
 * has, or after 3 s. The write is done, whatever becomes of the reads, so this never rejects.
 */
export async function readAgain(client: QueryClient, ...keys: QueryKeyGroup): Promise<void> {
  const read = () => Promise.all(keys.map((queryKey) => client.invalidateQueries({ queryKey })));
  await answerWithin(systemClock, READ_AGAIN_LIMIT_MS, read).catch(() => {}); // the reads go on, and tell their failures
}
