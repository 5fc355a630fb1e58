/*
 * Translates what old versions stored into today's entries, in two steps. `readLegacyMetadata`
 * brings both kinds of list elements into one shape, metadata of version 2; `toOfflineEntry` then
 * keeps only those assets whose files are still usable. Both check paths through `findUsableFile`,
 * since these are built from stored JSON and must not lead out of the offline folder. An element
 * that fits neither kind gives null.
 */
import type { File } from 'expo-file-system';
import { z } from 'zod';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { parseJson } from '@/core/content/readProperty';
import { onFirstUse } from '@/core/onFirstUse';
import { resolveDocumentFile } from '../offlineFiles';
import { isSafeOfflineRelativePath, OFFLINE_DIRECTORY } from '../offlinePaths';
import type { OfflineEpisode } from '../offlineRecords';

// Old versions of the app kept a list of their downloads in a file. It has elements of two formats. The newer ones name
// a metadata file. The older ones are episode records; only their text could be stored.

const episodeSchema = onFirstUse(() =>
  z.looseObject({
    Id: z.string(),
    Seq: z.number(),
    PodName: z.string(),
    PodSeq: z.number(),
    Transcribed: z.boolean(),
  }),
);
/**
 * Loose objects keep fields that aren't named here, so an episode's title and the rest pass
 * through to the new entry.
 */
const metadataSchema = onFirstUse(() =>
  z.looseObject({
    version: z.literal(2),
    episode: episodeSchema,
    assets: z.record(z.string(), z.unknown()),
    createdAt: z.unknown().optional(),
    updatedAt: z.unknown().optional(),
  }),
);
const pointerSchema = onFirstUse(() => z.looseObject({ version: z.literal(2), episodeId: z.string() }));
const downloadedSchema = onFirstUse(() =>
  z.looseObject({
    status: z.literal('downloaded'),
    path: z.string(),
    size: z.unknown().optional(),
  }),
);

type LegacyOfflineMetadata = z.infer<typeof metadataSchema>;

const isLegacyMetadata = (value: unknown): value is LegacyOfflineMetadata => metadataSchema.safeParse(value).success;

const toEpisodeId = (legacyId: string) => legacyId.replace(/^offline:/, '');

/** The download that an element of the list describes, or null. */
export async function readLegacyMetadata(element: unknown): Promise<LegacyOfflineMetadata | null> {
  const pointer = pointerSchema.safeParse(element);
  if (pointer.success) {
    // `offline:42` leads to `offline-episodes/audio/42/metadata.json`. The id can be any string,
    // so the path is checked before it is read.
    const path = `${OFFLINE_DIRECTORY}audio/${toEpisodeId(pointer.data.episodeId)}/metadata.json`;
    const metadata = parseJson((await findUsableFile(path)?.text()) ?? '');
    return isLegacyMetadata(metadata) ? metadata : null;
  }
  const episode = episodeSchema.safeParse(element);
  if (!episode.success) return null;
  const Id = toEpisodeId(episode.data.Id);
  const path = `${OFFLINE_DIRECTORY}${Id}.json`;
  const assets = findUsableFile(path) ? { text: { path, status: 'downloaded' } } : {};
  // The present time stands for both dates, which puts these downloads among the newest of the
  // list.
  const now = new Date().toISOString();
  return { version: 2, episode: { ...episode.data, Id }, assets, createdAt: now, updatedAt: now };
}

/** The download in today's format. Null if nothing of it can be played or read. */
export function toOfflineEntry(metadata: LegacyOfflineMetadata, userId: string): OfflineEpisode | null {
  const { assets } = metadata;
  const audio = findDownloaded(assets.audio);
  // Text needs no `downloaded` status and no matching size, unlike the other assets: a usable file
  // is enough.
  const text = z.looseObject({ path: z.string() }).safeParse(assets.text).data;
  const textPath = text && findUsableFile(text.path) ? text.path : null;
  const translations = Object.entries(z.record(z.string(), z.unknown()).safeParse(assets.translations).data ?? {})
    .map(([language, asset]) => [language, findDownloaded(asset)?.path] as const)
    .filter(([, path]) => path !== undefined);
  // A download with nothing but covers is dropped here.
  if (!audio && !textPath && translations.length === 0) return null;
  return {
    userId,
    episode: { ...metadata.episode, Id: toEpisodeId(metadata.episode.Id) } as unknown as EpisodeRecord,
    audio: audio && { ...audio, md5: null },
    textPath,
    translations: Object.fromEntries(translations),
    podcastCoverPath: findDownloaded(assets.podcastCover)?.path ?? null,
    episodeCoverPath: findDownloaded(assets.episodeCover)?.path ?? null,
    state: 'ready',
    error: null,
    createdAt: readTime(metadata.createdAt),
    updatedAt: readTime(metadata.updatedAt),
  };
}

/** A completely downloaded file that still has its size. */
function findDownloaded(asset: unknown): { path: string; size: number } | null {
  // Anything that doesn't match the schema, such as a missing asset or another status, becomes an
  // empty object and ends in null.
  const { path, size: recorded } = downloadedSchema.safeParse(asset).data ?? {};
  const size = path && findUsableFile(path)?.size;
  if (!path || !size) return null;
  // A recorded 6 with 5 bytes on disk gives null. Without a positive recorded size there is
  // nothing to compare, and the present size is taken.
  return typeof recorded === 'number' && recorded > 0 && recorded !== size ? null : { path, size };
}

function findUsableFile(path: string): File | null {
  // Refuses `.part` files whatever they contain; below, an empty file counts as missing.
  if (!isSafeOfflineRelativePath(path) || !path.startsWith(OFFLINE_DIRECTORY) || path.endsWith('.part')) return null;
  const file = resolveDocumentFile(path);
  return file.exists && file.size > 0 ? file : null;
}

function readTime(text: unknown): number {
  // `2023-05-01` is read as midnight UTC, 1682899200000. A number or unreadable text gives the
  // present time.
  const time = typeof text === 'string' ? Date.parse(text) : NaN;
  return Number.isNaN(time) ? Date.now() : time;
}
