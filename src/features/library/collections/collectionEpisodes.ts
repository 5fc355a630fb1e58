import type { EpisodeRecord } from '@/core/client/records/episodes';
import { parseJson } from '@/core/content/readProperty';
import { parseMediaDuration } from '@/playback/playbackItem';

/** The episodes in the curator's order, which `order` holds as JSON text. Those that it leaves out come last. */
export function orderCollectionEpisodes(order: string, episodes: readonly EpisodeRecord[]): EpisodeRecord[] {
  const seqs = parseJson(order);
  if (!Array.isArray(seqs)) return [...episodes];
  const left = new Map(episodes.map((episode) => [episode.Seq, episode]));
  const ordered = seqs.flatMap((seq: unknown) => {
    const episode = typeof seq === 'number' ? left.get(seq) : undefined;
    if (episode) left.delete(episode.Seq);
    return episode ?? [];
  });
  return [...ordered, ...left.values()];
}

const MAX_COVERS = 4;

/** One cover of each podcast, as far as they fit into a collection's picture. */
export function getCollectionMosaicCovers(episodes: readonly EpisodeRecord[]): string[] {
  const covers = new Map<string, string>();
  for (const { Img, PodName } of episodes) {
    const cover = Img?.trim();
    if (cover && !covers.has(PodName)) covers.set(PodName, cover);
  }
  return [...covers.values()].slice(0, MAX_COVERS);
}

/** Null unless the length of every episode is known. */
export function getCollectionTotalSeconds(episodes: readonly EpisodeRecord[]): number | null {
  const durations = episodes.map(({ Duration }) => parseMediaDuration(Duration) ?? 0);
  return durations.length > 0 && durations.every((seconds) => seconds > 0)
    ? durations.reduce((total, seconds) => total + seconds)
    : null;
}
