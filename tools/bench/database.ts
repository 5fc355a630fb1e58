import BetterSqlite from 'better-sqlite3';
import type { SQLiteDatabase } from 'expo-sqlite';
import { migrateDatabase } from '@/core/database/migrateDatabase';
import { formatMilliseconds } from './stretches';

const ROWS = 10_000;

const lists = [
  {
    name: 'newest downloads',
    fill: `INSERT INTO offline_episodes (user_id, episode_id, episode_seq, episode_json, state, created_at, updated_at)
           SELECT 'ann', 'e' || i, i, '{"title":"An episode with a long title, as they are"}', 'done', i, i * 7 % 9973 FROM n`,
    read: "SELECT * FROM offline_episodes WHERE user_id = 'ann' ORDER BY updated_at DESC LIMIT 50",
  },
  {
    name: 'newest clips that wait',
    fill: `INSERT INTO pending_clips (requestId, userId, episodeId, episodeTitle, sessionId, position, createdAt, state)
           SELECT 'r' || i, 'ann', 'e' || i, 'An episode', 's1', i, i * 7 % 9973, 'pending' FROM n`,
    read: "SELECT * FROM pending_clips WHERE userId = 'ann' ORDER BY createdAt DESC LIMIT 50",
  },
];

/** Reads one page of 10,000 rows of an account, and shows the index that the query uses. */
export async function measure(): Promise<{ name: string; value: string }[]> {
  const database = new BetterSqlite(':memory:');
  await migrateDatabase({
    execAsync: async (source: string) => void database.exec(source),
    getFirstAsync: async (source: string, ...values: string[]) => database.prepare(source).get(...values) ?? null,
  } as unknown as SQLiteDatabase);

  return lists.map(({ name, fill, read }) => {
    database.exec(
      fill.replace(
        'SELECT',
        `WITH RECURSIVE n(i) AS (VALUES (1) UNION ALL SELECT i + 1 FROM n WHERE i < ${ROWS}) SELECT`,
      ),
    );
    const [plan] = database.prepare(`EXPLAIN QUERY PLAN ${read}`).all() as { detail: string }[];
    const index = /USING INDEX (\S+)/.exec(plan!.detail)?.[1] ?? 'NO INDEX';
    const start = performance.now();
    database.prepare(read).all();
    return {
      name: `${name}, of ${ROWS} (under 50 ms)`,
      value: `${formatMilliseconds(performance.now() - start)}, ${index}`,
    };
  });
}
