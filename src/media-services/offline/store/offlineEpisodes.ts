import type { SQLiteDatabase } from 'expo-sqlite';
import { episodeRecord } from '@/core/client/records/episodes';
import { isRecord } from '@/core/content/readProperty';
import { inTransaction, runInOrder } from '@/core/database/transaction';
import { noteFailure } from '@/core/noteFailure';
import { getEntryPaths, PATH_COLUMNS, type DeletedDownload, type PathColumns } from './fileOwners';
import type { OfflineEpisode } from '../offlineRecords';

type EpisodeRow = PathColumns & {
  user_id: string;
  episode_json: string;
  audio_size: number | null;
  audio_md5: string | null;
  state: OfflineEpisode['state'];
  error: string | null;
  created_at: number;
  updated_at: number;
};

/** So many records are read at once that the screen doesn't wait for them. */
const PAGE_SIZE = 100;

/** The account's downloads, the last changed first. */
export async function listOfflineEpisodes(database: SQLiteDatabase, userId: string): Promise<OfflineEpisode[]> {
  const entries: OfflineEpisode[] = [];
  let last = '';
  for (;;) {
    const rows = await database.getAllAsync<EpisodeRow>(
      'SELECT * FROM offline_episodes WHERE user_id = ? AND episode_id > ? ORDER BY episode_id LIMIT ?',
      userId,
      last,
      PAGE_SIZE,
    );
    entries.push(...rows.map(readRow).filter((entry) => entry !== null));
    if (rows.length < PAGE_SIZE) return entries.sort(lastChangedFirst);
    last = rows.at(-1)!.episode_id;
  }
}

export const lastChangedFirst = (one: OfflineEpisode, other: OfflineEpisode): number => other.updatedAt - one.updatedAt;

export async function getOfflineEpisode(
  database: SQLiteDatabase,
  userId: string,
  episodeId: string,
): Promise<OfflineEpisode | null> {
  const row = await database.getFirstAsync<EpisodeRow>(
    'SELECT * FROM offline_episodes WHERE user_id = ? AND episode_id = ?',
    userId,
    episodeId,
  );
  return row && readRow(row);
}

export async function upsertOfflineEpisode(database: SQLiteDatabase, entry: OfflineEpisode): Promise<void> {
  await runInOrder(database, () => writeOfflineEpisode(database, entry));
}

const COLUMNS = [
  'episode_seq',
  'episode_json',
  'audio_path',
  'audio_size',
  'audio_md5',
  'text_path',
  'translations_json',
  'podcast_cover_path',
  'episode_cover_path',
  'state',
  'error',
  'updated_at',
];
const INSERT = `INSERT INTO offline_episodes (user_id, episode_id, created_at, ${COLUMNS.join(', ')})
  VALUES (?, ?, ?, ${COLUMNS.map(() => '?').join(', ')}) ON CONFLICT (user_id, episode_id) DO`;
const UPSERT = `${INSERT} UPDATE SET ${COLUMNS.map((column) => `${column} = excluded.${column}`).join(', ')}`;

/** For use inside a transaction: `upsertOfflineEpisode` would wait for its end. */
export async function writeOfflineEpisode(database: SQLiteDatabase, entry: OfflineEpisode): Promise<void> {
  await database.runAsync(UPSERT, getValues(entry));
}

/** For use inside a transaction. Writes nothing if the account already has the episode, and then returns false. */
export async function addOfflineEpisode(database: SQLiteDatabase, entry: OfflineEpisode): Promise<boolean> {
  const { changes } = await database.runAsync(`${INSERT} NOTHING`, getValues(entry));
  return changes > 0;
}

/** Deletes downloads and their progress. Returns what files they had: `deleteUnusedFiles` takes it. */
export async function deleteOfflineEpisodes(
  database: SQLiteDatabase,
  userId: string,
  episodeIds: readonly string[],
): Promise<DeletedDownload[]> {
  const areChosen = 'user_id = ? AND episode_id IN (SELECT value FROM json_each(?))';
  const chosen = [userId, JSON.stringify(episodeIds)];
  return inTransaction(database, async () => {
    const rows = await database.getAllAsync<PathColumns>(
      `SELECT ${PATH_COLUMNS} FROM offline_episodes WHERE ${areChosen}`,
      chosen,
    );
    for (const table of ['download_journal', 'offline_playback_progress', 'offline_episodes'])
      await database.runAsync(`DELETE FROM ${table} WHERE ${areChosen}`, chosen);
    return rows.map((row) => ({ episodeId: row.episode_id, paths: getEntryPaths(row) }));
  });
}

function getValues(entry: OfflineEpisode) {
  return [
    entry.userId,
    entry.episode.Id,
    entry.createdAt,
    entry.episode.Seq,
    JSON.stringify(entry.episode),
    entry.audio?.path ?? null,
    entry.audio?.size ?? null,
    entry.audio?.md5 ?? null,
    entry.textPath,
    JSON.stringify(entry.translations),
    entry.podcastCoverPath,
    entry.episodeCoverPath,
    entry.state,
    entry.error,
    entry.updatedAt,
  ];
}

/** Null if the record is damaged. It counts as missing, and a new download replaces it. */
function readRow(row: EpisodeRow): OfflineEpisode | null {
  try {
    const hasAudio = row.audio_path !== null && row.audio_size !== null;
    const translations: unknown = JSON.parse(row.translations_json);
    return {
      userId: row.user_id,
      episode: episodeRecord(JSON.parse(row.episode_json)),
      audio: hasAudio ? { path: row.audio_path!, size: row.audio_size!, md5: row.audio_md5 } : null,
      textPath: row.text_path,
      translations: isRecord(translations) ? translations : {},
      podcastCoverPath: row.podcast_cover_path,
      episodeCoverPath: row.episode_cover_path,
      state: row.state,
      error: row.error,
      createdAt: row.created_at,
      updatedAt: row.updated_at,
    };
  } catch (error) {
    noteFailure('downloads: read a record', error);
    return null;
  }
}
