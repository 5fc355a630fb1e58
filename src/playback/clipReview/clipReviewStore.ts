import type { SQLiteDatabase } from 'expo-sqlite';
import { runInOrder } from '@/core/database/transaction';
import { normalizeClipReviewSession, parseClipReviewSession, type ClipReviewSession } from '../clipReviewSession';

// The review that an account left open.

export async function getClipReviewSession(
  database: SQLiteDatabase,
  userId: string,
): Promise<ClipReviewSession | null> {
  const row = await runInOrder(database, () =>
    database.getFirstAsync<{ session_json: string }>(
      'SELECT session_json FROM clip_review_sessions WHERE user_id = ?',
      userId,
    ),
  );
  return row && parseClipReviewSession(row.session_json);
}

export async function saveClipReviewSession(
  database: SQLiteDatabase,
  userId: string,
  session: ClipReviewSession,
): Promise<void> {
  const normalized = normalizeClipReviewSession(session);
  await runInOrder(database, () =>
    database.runAsync(
      `INSERT INTO clip_review_sessions (user_id, session_json, updated_at) VALUES (?, ?, ?)
       ON CONFLICT (user_id) DO UPDATE SET session_json = excluded.session_json, updated_at = excluded.updated_at`,
      userId,
      JSON.stringify(normalized),
      normalized.updatedAt,
    ),
  );
}

export async function clearClipReviewSession(database: SQLiteDatabase, userId: string): Promise<void> {
  await runInOrder(database, () => database.runAsync('DELETE FROM clip_review_sessions WHERE user_id = ?', userId));
}
