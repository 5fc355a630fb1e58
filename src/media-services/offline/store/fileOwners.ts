import type { SQLiteDatabase } from 'expo-sqlite';
import { resolveDocumentDirectory, resolveDocumentFile } from '../offlineFiles';
import { getOfflineEpisodeDirectoryPath, isSafeOfflineRelativePath } from '../offlinePaths';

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
    // The others can be deleted all the same.
  }
  return paths.filter((path) => path !== null);
}

/**
 * Deletes the episode's directory and the files given, as far as no download needs them: the accounts of a phone share
 * the directory of an episode.
 */
export async function deleteUnusedFiles(
  database: SQLiteDatabase,
  episodeId: string,
  paths: string[] = [],
): Promise<void> {
  const rows = await database.getAllAsync<PathColumns>(`SELECT ${PATH_COLUMNS} FROM offline_episodes`);
  if (rows.some((row) => row.episode_id === episodeId)) return;
  const used = new Set(rows.flatMap(getEntryPaths));

  const directoryPath = getOfflineEpisodeDirectoryPath(episodeId);
  const isDirectoryUsed = [...used].some((path) => path.startsWith(`${directoryPath}/`));
  if (!isDirectoryUsed && isSafeOfflineRelativePath(directoryPath)) {
    const directory = resolveDocumentDirectory(directoryPath);
    if (directory.exists) directory.delete();
  }
  for (const path of paths) {
    if (used.has(path) || !isSafeOfflineRelativePath(path)) continue;
    const file = resolveDocumentFile(path);
    if (file.exists) file.delete();
  }
}
