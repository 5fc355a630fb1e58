import type { SQLiteDatabase } from 'expo-sqlite';
import type { EpisodeContent } from '@/core/client/records/episodes';
import { inTransaction } from '@/core/database/transaction';
import { pickEntriesToEvict, type CacheEntry } from './contentCacheEviction';

const SCHEMA_VERSION = 1;

/** Empties a file of any other version. Its content can be loaded again. */
export async function prepareContentCache(database: SQLiteDatabase): Promise<SQLiteDatabase> {
  const row = await database.getFirstAsync<{ user_version: number }>('PRAGMA user_version');
  if (row?.user_version === SCHEMA_VERSION) return database;
  await inTransaction(database, () =>
    database.execAsync(`
      DROP TABLE IF EXISTS content_meta;
      DROP TABLE IF EXISTS content_payload;
      CREATE TABLE content_meta (
        episode_id TEXT NOT NULL,
        language TEXT NOT NULL,
        version TEXT NOT NULL,
        byte_size INTEGER NOT NULL,
        last_accessed_at INTEGER NOT NULL,
        PRIMARY KEY (episode_id, language)
      );
      CREATE TABLE content_payload (
        episode_id TEXT NOT NULL,
        language TEXT NOT NULL,
        summary TEXT NOT NULL,
        text TEXT NOT NULL,
        PRIMARY KEY (episode_id, language)
      );
      PRAGMA user_version = ${SCHEMA_VERSION};
    `),
  );
  return database;
}

type ContentPlace = { episodeId: string; language: string };

export function readContent(
  database: SQLiteDatabase,
  { episodeId, language }: ContentPlace,
  version: string,
): Promise<EpisodeContent | null> {
  return database.getFirstAsync<EpisodeContent>(
    `SELECT summary, text, version FROM content_meta JOIN content_payload USING (episode_id, language)
     WHERE episode_id = ? AND language = ? AND version = ?`,
    episodeId,
    language,
    version,
  );
}

export async function touchContent(database: SQLiteDatabase, { episodeId, language }: ContentPlace): Promise<void> {
  await database.runAsync(
    'UPDATE content_meta SET last_accessed_at = ? WHERE episode_id = ? AND language = ?',
    Date.now(),
    episodeId,
    language,
  );
}

/**
 * Stores the text of the episode in this language, and deletes the oldest entries above the limits. Needs a
 * transaction.
 */
export async function writeContent(
  database: SQLiteDatabase,
  { episodeId, language }: ContentPlace,
  { summary, text, version }: EpisodeContent,
): Promise<void> {
  // Reads use the same connection during the transaction. Without its entry, the new text cannot be taken for the old
  // version.
  await deleteRow(database, 'content_meta', episodeId, language);
  await database.runAsync(
    `INSERT INTO content_payload (episode_id, language, summary, text) VALUES (?, ?, ?, ?)
     ON CONFLICT (episode_id, language) DO UPDATE SET summary = excluded.summary, text = excluded.text`,
    episodeId,
    language,
    summary,
    text,
  );
  await database.runAsync(
    `INSERT INTO content_meta (episode_id, language, version, byte_size, last_accessed_at)
     SELECT episode_id, language, ?, length(CAST(summary AS BLOB)) + length(CAST(text AS BLOB)), ?
     FROM content_payload WHERE episode_id = ? AND language = ?`,
    version,
    Date.now(),
    episodeId,
    language,
  );

  const entries = await database.getAllAsync<CacheEntry>(
    'SELECT episode_id, language, byte_size FROM content_meta ORDER BY last_accessed_at',
  );
  for (const entry of pickEntriesToEvict(entries)) {
    await deleteRow(database, 'content_meta', entry.episode_id, entry.language);
    await deleteRow(database, 'content_payload', entry.episode_id, entry.language);
  }
}

export function clearContent(database: SQLiteDatabase): Promise<void> {
  return database.execAsync('DELETE FROM content_meta; DELETE FROM content_payload');
}

const deleteRow = (
  database: SQLiteDatabase,
  table: 'content_meta' | 'content_payload',
  episodeId: string,
  language: string,
) => database.runAsync(`DELETE FROM ${table} WHERE episode_id = ? AND language = ?`, episodeId, language);
