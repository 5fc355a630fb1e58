import type { SQLiteDatabase } from 'expo-sqlite';
import { inTransaction, writeInOrder } from '@/core/database/transaction';
import { noteFailure } from '@/core/noteFailure';
import { deleteUnusedFiles, getEntryPaths, PATH_COLUMNS, type PathColumns } from './fileOwners';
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

/** The account's downloads, the last changed first. */
export async function listOfflineEpisodes(database: SQLiteDatabase, userId: string): Promise<OfflineEpisode[]> {
  const rows = await database.getAllAsync<EpisodeRow>(
    'SELECT * FROM offline_episodes WHERE user_id = ? ORDER BY updated_at DESC',
    userId,
  );
  return rows.flatMap((row) => {
    try {
      return [readRow(row)];
    } catch (error) {
      noteFailure('downloads: read a record', error);
      return []; // a damaged record is left out, the others still show
    }
  });
}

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

/** The ids of the account's entries in state "downloading". */
export async function listDownloadingEpisodeIds(database: SQLiteDatabase, userId: string): Promise<string[]> {
  const rows = await database.getAllAsync<{ episode_id: string }>(
    "SELECT episode_id FROM offline_episodes WHERE user_id = ? AND state = 'downloading'",
    userId,
  );
  return rows.map((row) => row.episode_id);
}

export async function upsertOfflineEpisode(database: SQLiteDatabase, entry: OfflineEpisode): Promise<void> {
  await writeInOrder(database, () => writeOfflineEpisode(database, entry));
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

/** Deletes a download and its progress. Its files stay while another account has the episode. */
export async function deleteOfflineEpisode(database: SQLiteDatabase, userId: string, episodeId: string): Promise<void> {
  const key = [userId, episodeId];
  const entry = await database.getFirstAsync<PathColumns>(
    `SELECT ${PATH_COLUMNS} FROM offline_episodes WHERE user_id = ? AND episode_id = ?`,
    key,
  );
  await inTransaction(database, async () => {
    for (const table of ['download_journal', 'offline_playback_progress', 'offline_episodes'])
      await database.runAsync(`DELETE FROM ${table} WHERE user_id = ? AND episode_id = ?`, key);
  });
  if (entry) await deleteUnusedFiles(database, episodeId, getEntryPaths(entry));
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

function readRow(row: EpisodeRow): OfflineEpisode {
  const hasAudio = row.audio_path !== null && row.audio_size !== null;
  return {
    userId: row.user_id,
    episode: JSON.parse(row.episode_json),
    audio: hasAudio ? { path: row.audio_path!, size: row.audio_size!, md5: row.audio_md5 } : null,
    textPath: row.text_path,
    translations: JSON.parse(row.translations_json),
    podcastCoverPath: row.podcast_cover_path,
    episodeCoverPath: row.episode_cover_path,
    state: row.state,
    error: row.error,
    createdAt: row.created_at,
    updatedAt: row.updated_at,
  };
}
