import type { SQLiteDatabase } from 'expo-sqlite';
import { runInOrder } from '@/core/database/transaction';
import type { OfflineProgress } from '../offlineRecords';

type ProgressRow = { episode_id: string; position: number; duration: number; completed: number };

/** Stores the position. `completed` stays unchanged. */
export async function saveOfflineProgress(
  database: SQLiteDatabase,
  userId: string,
  episodeId: string,
  position: number,
  duration: number,
): Promise<void> {
  await runInOrder(database, () =>
    database.runAsync(
      `INSERT INTO offline_playback_progress (user_id, episode_id, position, duration, updated_at)
       VALUES (?, ?, ?, ?, ?)
       ON CONFLICT (user_id, episode_id) DO UPDATE SET position = excluded.position, duration = excluded.duration,
         updated_at = excluded.updated_at`,
      userId,
      episodeId,
      Math.max(0, position),
      Math.max(0, duration),
      Date.now(),
    ),
  );
}

export async function setOfflineCompleted(
  database: SQLiteDatabase,
  userId: string,
  episodeId: string,
  completed: boolean,
): Promise<void> {
  await runInOrder(database, () =>
    database.runAsync(
      `INSERT INTO offline_playback_progress (user_id, episode_id, position, duration, completed, updated_at)
       VALUES (?, ?, 0, 0, ?, ?)
       ON CONFLICT (user_id, episode_id) DO UPDATE SET completed = excluded.completed,
         updated_at = excluded.updated_at`,
      userId,
      episodeId,
      completed ? 1 : 0,
      Date.now(),
    ),
  );
}

export async function getOfflineProgress(
  database: SQLiteDatabase,
  userId: string,
  episodeId: string,
): Promise<OfflineProgress | null> {
  const row = await database.getFirstAsync<ProgressRow>(
    'SELECT * FROM offline_playback_progress WHERE user_id = ? AND episode_id = ?',
    userId,
    episodeId,
  );
  return row && readRow(row);
}

/** By episode id. */
export async function listOfflineProgress(
  database: SQLiteDatabase,
  userId: string,
): Promise<Map<string, OfflineProgress>> {
  const rows = await database.getAllAsync<ProgressRow>(
    'SELECT * FROM offline_playback_progress WHERE user_id = ?',
    userId,
  );
  return new Map(rows.map((row) => [row.episode_id, readRow(row)]));
}

const readRow = ({ position, duration, completed }: ProgressRow): OfflineProgress => ({
  position,
  duration,
  completed: completed === 1,
});
