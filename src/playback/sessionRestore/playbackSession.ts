/*
 * Keeps one session per account in the table `playback_sessions`, with the item as JSON and the
 * numbers in columns of their own. Values are normalized before a write, and the numbers are
 * bounded once more on a read, so callers get no negative position or duration. All statements
 * pass through `runInOrder`.
 */
import type { SQLiteDatabase } from 'expo-sqlite';
import { runInOrder } from '@/core/database/transaction';
import { clampPlaybackTime, parsePlaybackItem, type PlaybackItem } from '../playbackItem';
import { normalizePlaybackRate } from '../playbackRates';

/** What an account played last. The next start of the app restores it. */
export type PlaybackSession = {
  userId: string;
  item: PlaybackItem;
  /** Seconds. Always 0 for an online episode: `places/` knows its place. */
  position: number;
  duration: number;
  rate: number;
  /** Milliseconds since the epoch. */
  updatedAt: number;
};

function normalizePlaybackSession(session: PlaybackSession): PlaybackSession {
  const duration = Math.max(0, session.duration);
  const rate = normalizePlaybackRate(session.rate);
  // An online episode loses its place in both spots, `position` and `initialTime`: stopped at 88
  // seconds, it is stored with 0 and 0. Clips and downloads keep theirs, limited by the duration.
  if (session.item.owner === 'episode' && !session.item.offline) {
    return { ...session, item: { ...session.item, initialTime: 0 }, position: 0, duration, rate };
  }
  return { ...session, position: clampPlaybackTime(session.position, duration), duration, rate };
}

type SessionRow = { item_json: string; position: number; duration: number; rate: number; updated_at: number };

/** Null also when what is stored can't be read any more. */
export async function getPlaybackSession(database: SQLiteDatabase, userId: string): Promise<PlaybackSession | null> {
  const row = await runInOrder(database, () =>
    database.getFirstAsync<SessionRow>(
      'SELECT item_json, position, duration, rate, updated_at FROM playback_sessions WHERE user_id = ?',
      userId,
    ),
  );
  // No row and an item that can't be parsed end the same way, as null, so a caller can't tell them
  // apart. The row itself stays in the table.
  const item = row && parsePlaybackItem(row.item_json);
  if (!item) return null;
  return {
    userId,
    item,
    position: Math.max(0, row.position),
    duration: Math.max(0, row.duration),
    rate: normalizePlaybackRate(row.rate),
    updatedAt: row.updated_at,
  };
}

/**
 * A second save for the same account replaces the whole row. Times aren't compared: the write that
 * runs last wins, even if its `updatedAt` is older. The conflict clause relies on `user_id` being
 * unique.
 */
export async function savePlaybackSession(database: SQLiteDatabase, session: PlaybackSession): Promise<void> {
  const { userId, item, position, duration, rate, updatedAt } = normalizePlaybackSession(session);
  await runInOrder(database, () =>
    database.runAsync(
      `INSERT INTO playback_sessions (user_id, item_json, position, duration, rate, updated_at) VALUES (?, ?, ?, ?, ?, ?)
       ON CONFLICT (user_id) DO UPDATE SET item_json = excluded.item_json, position = excluded.position,
         duration = excluded.duration, rate = excluded.rate, updated_at = excluded.updated_at`,
      [userId, JSON.stringify(item), position, duration, rate, updatedAt],
    ),
  );
}

export async function clearPlaybackSession(database: SQLiteDatabase, userId: string): Promise<void> {
  await runInOrder(database, () => database.runAsync('DELETE FROM playback_sessions WHERE user_id = ?', userId));
}
