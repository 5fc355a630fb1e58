import type { OfflineEpisode } from './offlineRecords';

type Downloads = readonly OfflineEpisode[];

/** By list: a running download changes the state ten times a second, but seldom the list. */
const indexes = new WeakMap<Downloads, ReadonlyMap<string, OfflineEpisode>>();

export function findDownload(downloads: Downloads, episodeId: string): OfflineEpisode | null {
  let index = indexes.get(downloads);
  if (!index) {
    index = new Map(downloads.map((entry) => [entry.episode.Id, entry]));
    indexes.set(downloads, index);
  }
  return index.get(episodeId) ?? null;
}
