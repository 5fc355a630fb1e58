import type { SQLiteDatabase } from 'expo-sqlite';
import { runInOrder } from '@/core/database/transaction';

/** The progress of an unfinished audio download, for the next start of the app. */
export type DownloadJournal = {
  userId: string;
  episodeId: string;
  asset: 'audio';
  sourceUrl: string | null;
  /** The partial file. */
  destinationPath: string | null;
  /** `PauseData` as JSON; only while the transfer is paused. */
  resumeJson: string | null;
  bytesWritten: number;
  /** 0 while unknown. */
  totalBytes: number;
  state: 'downloading' | 'paused' | 'failed';
  error: string | null;
  updatedAt: number;
};

type JournalRow = {
  user_id: string;
  episode_id: string;
  source_url: string | null;
  destination_path: string | null;
  resume_json: string | null;
  bytes_written: number;
  total_bytes: number;
  state: DownloadJournal['state'];
  error: string | null;
  updated_at: number;
};

export async function upsertDownloadJournal(database: SQLiteDatabase, journal: DownloadJournal): Promise<void> {
  await runInOrder(database, () => writeDownloadJournal(database, journal));
}

/** For use inside a transaction: `upsertDownloadJournal` would wait for its end. */
export async function writeDownloadJournal(database: SQLiteDatabase, journal: DownloadJournal): Promise<void> {
  await database.runAsync(
    `INSERT INTO download_journal (user_id, episode_id, asset, source_url, destination_path, resume_json,
       bytes_written, total_bytes, state, error, updated_at)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)
     ON CONFLICT (user_id, episode_id, asset) DO UPDATE SET source_url = excluded.source_url,
       destination_path = excluded.destination_path, resume_json = excluded.resume_json,
       bytes_written = excluded.bytes_written, total_bytes = excluded.total_bytes, state = excluded.state,
       error = excluded.error, updated_at = excluded.updated_at`,
    journal.userId,
    journal.episodeId,
    journal.asset,
    journal.sourceUrl,
    journal.destinationPath,
    journal.resumeJson,
    journal.bytesWritten,
    journal.totalBytes,
    journal.state,
    journal.error,
    journal.updatedAt,
  );
}

export async function getDownloadJournal(
  database: SQLiteDatabase,
  userId: string,
  episodeId: string,
): Promise<DownloadJournal | null> {
  const row = await database.getFirstAsync<JournalRow>(
    "SELECT * FROM download_journal WHERE user_id = ? AND episode_id = ? AND asset = 'audio'",
    userId,
    episodeId,
  );
  return row && readRow(row);
}

/** The account's downloads that were running or paused when the app ended. */
export async function listInterruptedDownloads(database: SQLiteDatabase, userId: string): Promise<DownloadJournal[]> {
  const rows = await database.getAllAsync<JournalRow>(
    "SELECT * FROM download_journal WHERE user_id = ? AND state IN ('downloading', 'paused')",
    userId,
  );
  return rows.map(readRow);
}

/** For use inside a transaction. */
export async function clearDownloadJournal(database: SQLiteDatabase, userId: string, episodeId: string): Promise<void> {
  await database.runAsync(
    "DELETE FROM download_journal WHERE user_id = ? AND episode_id = ? AND asset = 'audio'",
    userId,
    episodeId,
  );
}

const readRow = (row: JournalRow): DownloadJournal => ({
  userId: row.user_id,
  episodeId: row.episode_id,
  asset: 'audio',
  sourceUrl: row.source_url,
  destinationPath: row.destination_path,
  resumeJson: row.resume_json,
  bytesWritten: row.bytes_written,
  totalBytes: row.total_bytes,
  state: row.state,
  error: row.error,
  updatedAt: row.updated_at,
});
