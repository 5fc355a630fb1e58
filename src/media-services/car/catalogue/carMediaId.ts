import type { UserList } from '@/core/client/records/lists';

/** The source of a folder's clips, as the service's calls name it. */
export type CarClipSource = { sourceType: 'recent'; sourceId: 'recent' } | { sourceType: 'list'; sourceId: number };

export const RECENT_CLIPS = { sourceType: 'recent', sourceId: 'recent' } as const satisfies CarClipSource;

/** What a node's id means. Every other id is a fixed folder: "queue", "downloads" … */
export type CarMediaId =
  | { type: 'episode' | 'download' | 'podcast'; id: string }
  | { type: 'list'; of: UserList['Type']; id: number }
  | { type: 'clip'; source: CarClipSource; id: number }
  | { type: 'folder'; id: string };

export const toEpisodeMediaId = (episodeId: string) => `episode:${encodeURIComponent(episodeId)}`;
export const toDownloadMediaId = (episodeId: string) => `download:${encodeURIComponent(episodeId)}`;
export const toPodcastMediaId = (podcastId: string) => `podcast:${encodeURIComponent(podcastId)}`;
export const toListMediaId = ({ Id, Type }: UserList) => `list:${Type}:${Id}`;
export const toClipMediaId = ({ sourceId, sourceType }: CarClipSource, clipId: number) =>
  `clip:${sourceType}:${sourceId}:${clipId}`;

export function parseCarMediaId(id: string): CarMediaId {
  const [, type, encodedId] = /^(episode|download|podcast):(.+)$/.exec(id) ?? [];
  if (type && encodedId) {
    return { type: type as 'episode' | 'download' | 'podcast', id: decodeURIComponent(encodedId) };
  }
  const [, of, listId] = /^list:(Episodes|Podcasts|Clips):(\d+)$/.exec(id) ?? [];
  if (of) return { type: 'list', of: of as UserList['Type'], id: Number(listId) };
  const [, clipListId, clipId] = /^clip:(?:recent:recent|list:(\d+)):(\d+)$/.exec(id) ?? [];
  if (clipId) {
    const source = clipListId ? ({ sourceType: 'list', sourceId: Number(clipListId) } as const) : RECENT_CLIPS;
    return { type: 'clip', source, id: Number(clipId) };
  }
  return { type: 'folder', id };
}

const LAST_PAGE = 10_000;

/** The next pages of a long folder are folders of their own: "updates|page=1". */
export function carPage(id: string, extraPages = 0): { id: string; page: number } {
  const [, folder = id, digits = '0'] = /^(.*)\|page=(\d+)$/s.exec(id) ?? [];
  const page = Number(digits);
  if (page > LAST_PAGE) throw new Error('Invalid car page');
  return { id: folder, page: page + extraPages };
}
