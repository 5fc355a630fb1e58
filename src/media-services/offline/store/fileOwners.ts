import { Directory, type File } from 'expo-file-system';
import type { SQLiteDatabase } from 'expo-sqlite';
import { runInSlices } from '@/core/slices';
import { resolveDocumentDirectory, resolveDocumentFile } from '../offlineFiles';
import { getOfflineEpisodeDirectoryPath, isSafeOfflineRelativePath, OFFLINE_EPISODES_DIRECTORY } from '../offlinePaths';

export type PathColumns = {
  episode_id: string;
  audio_path: string | null;
  text_path: string | null;
  translations_json: string;
  podcast_cover_path: string | null;
  episode_cover_path: string | null;
};

export const PATH_COLUMNS =
  'episode_id, audio_path, text_path, translations_json, podcast_cover_path, episode_cover_path';

export function getEntryPaths(row: PathColumns): string[] {
  const paths = [row.audio_path, row.text_path, row.episode_cover_path, row.podcast_cover_path];
  try {
    paths.push(...Object.values<string>(JSON.parse(row.translations_json)));
  } catch {
    // The other paths are still valid.
  }
  return paths.filter((path) => path !== null);
}

export type DeletedDownload = { episodeId: string; paths: readonly string[] };

/** So many episodes lose their files at once that the screen doesn't wait for it. */
const BATCH_SIZE = 20;

/**
 * Deletes the directories of the episodes and the given files, except those that other downloads use. The accounts of a
 * phone share an episode's directory.
 */
export async function deleteUnusedFiles(database: SQLiteDatabase, deleted: readonly DeletedDownload[]): Promise<void> {
  for (let start = 0; start < deleted.length; start += BATCH_SIZE) {
    // Read for each batch: a new download may have begun meanwhile.
    const rows = await database.getAllAsync<PathColumns>(`SELECT ${PATH_COLUMNS} FROM offline_episodes`);
    const kept = new Set(rows.map((row) => row.episode_id));
    const used = new Set(rows.flatMap(getEntryPaths));
    const usedDirectories = new Set([...used].map((path) => path.split('/', 3).join('/')));
    for (const { episodeId, paths } of deleted.slice(start, start + BATCH_SIZE)) {
      if (kept.has(episodeId)) continue;
      const directoryPath = getOfflineEpisodeDirectoryPath(episodeId);
      if (!usedDirectories.has(directoryPath) && isSafeOfflineRelativePath(directoryPath)) {
        const directory = resolveDocumentDirectory(directoryPath);
        if (directory.exists) directory.delete();
      }
      for (const path of paths) {
        if (used.has(path) || !isSafeOfflineRelativePath(path)) continue;
        const file = resolveDocumentFile(path);
        if (file.exists) file.delete();
      }
    }
  }
}

/** Written by old versions of the app. The import of their downloads may still need the files beside it. */
const LEGACY_RECORD = 'metadata.json';

/**
 * Deletes files that belong to no download. They remain when the app is killed between storing a file and its record,
 * or when a file gets another name. Does nothing while a download runs: its files may have no record yet.
 */
export async function deleteUnnamedFiles(database: SQLiteDatabase, isAnyRunning: () => boolean): Promise<void> {
  const directory = resolveDocumentDirectory(OFFLINE_EPISODES_DIRECTORY);
  if (!directory.exists) return;
  const rows = await database.getAllAsync<PathColumns>(`SELECT ${PATH_COLUMNS} FROM offline_episodes`);
  const partialFiles = await database.getAllAsync<{ path: string }>(
    "SELECT destination_path AS path FROM download_journal WHERE state <> 'failed' AND destination_path IS NOT NULL",
  );
  const named = new Set([...rows.flatMap(getEntryPaths), ...partialFiles.map(({ path }) => path)]);
  await runInSlices(deleteUnnamed(directory, named, isAnyRunning));
}

function* deleteUnnamed(directory: Directory, named: ReadonlySet<string>, isAnyRunning: () => boolean) {
  for (const episode of directory.list()) {
    yield;
    if (isAnyRunning()) return;
    if (!(episode instanceof Directory)) continue;
    const files = episode.list();
    if (files.some((file) => getName(file) === LEGACY_RECORD)) continue;
    const unnamed = files.filter(
      (file) => !named.has([OFFLINE_EPISODES_DIRECTORY, getName(episode), getName(file)].join('/')),
    );
    if (unnamed.length === files.length) episode.delete();
    else for (const file of unnamed) file.delete();
  }
}

const getName = ({ uri }: File | Directory): string => decodeURIComponent(uri.replace(/\/$/, '').split('/').at(-1)!);
