/*
 * Brings a file of any version below 4 to version 4, whether it is empty or already has some of
 * the tables. It first creates what is missing, then adds the `completed` column, and last fills
 * that column from the stored positions. The order matters, since the column needs its table and
 * the update needs the column. Existing rows are kept.
 */
import { hasColumn, type Migration } from './migration';

/** Downloads, preferences and playback sessions. The first versions had some of these tables. */
export const offlineAndPlayback: Migration = {
  version: 4,
  async run(database) {
    // `IF NOT EXISTS` skips a table by its name alone and doesn't compare columns. `completed` is
    // therefore not listed here but added below, which gives new and old files the same column
    // order.
    await database.execAsync(`
      CREATE TABLE IF NOT EXISTS app_meta (
        key TEXT PRIMARY KEY NOT NULL,
        value TEXT NOT NULL,
        updated_at INTEGER NOT NULL
      );
      CREATE TABLE IF NOT EXISTS offline_episodes (
        user_id TEXT NOT NULL,
        episode_id TEXT NOT NULL,
        episode_seq INTEGER NOT NULL,
        episode_json TEXT NOT NULL,
        audio_path TEXT,
        audio_size INTEGER,
        audio_md5 TEXT,
        text_path TEXT,
        translations_json TEXT NOT NULL DEFAULT '{}',
        podcast_cover_path TEXT,
        episode_cover_path TEXT,
        state TEXT NOT NULL,
        error TEXT,
        created_at INTEGER NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (user_id, episode_id)
      );
      CREATE UNIQUE INDEX IF NOT EXISTS offline_episodes_user_seq ON offline_episodes (user_id, episode_seq);
      CREATE TABLE IF NOT EXISTS offline_playback_progress (
        user_id TEXT NOT NULL,
        episode_id TEXT NOT NULL,
        position REAL NOT NULL,
        duration REAL NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (user_id, episode_id)
      );
      CREATE TABLE IF NOT EXISTS download_journal (
        user_id TEXT NOT NULL,
        episode_id TEXT NOT NULL,
        asset TEXT NOT NULL,
        source_url TEXT,
        destination_path TEXT,
        resume_json TEXT,
        bytes_written INTEGER NOT NULL DEFAULT 0,
        total_bytes INTEGER NOT NULL DEFAULT 0,
        state TEXT NOT NULL,
        error TEXT,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (user_id, episode_id, asset)
      );
      CREATE TABLE IF NOT EXISTS local_preferences (
        user_id TEXT NOT NULL,
        key TEXT NOT NULL,
        value_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL,
        PRIMARY KEY (user_id, key)
      );
      CREATE TABLE IF NOT EXISTS playback_sessions (
        user_id TEXT PRIMARY KEY NOT NULL,
        item_json TEXT NOT NULL,
        position REAL NOT NULL,
        duration REAL NOT NULL,
        rate REAL NOT NULL,
        updated_at INTEGER NOT NULL
      );
      CREATE TABLE IF NOT EXISTS clip_review_sessions (
        user_id TEXT PRIMARY KEY NOT NULL,
        session_json TEXT NOT NULL,
        updated_at INTEGER NOT NULL
      );
    `);
    // SQLite has no `IF NOT EXISTS` for columns, and adding one twice fails. A `NOT NULL` column
    // can only be added with a default, so existing rows begin with 0.
    if (!(await hasColumn(database, 'offline_playback_progress', 'completed')))
      await database.execAsync('ALTER TABLE offline_playback_progress ADD COLUMN completed INTEGER NOT NULL DEFAULT 0');
    // A position of 120 in a duration of 100 counts as completed, 99.5 doesn't. With 0 and 0 the
    // second condition would hold, so the first keeps an unknown duration out. In a new file no
    // row matches.
    await database.execAsync(
      'UPDATE offline_playback_progress SET completed = 1 WHERE duration > 0 AND position >= duration',
    );
  },
};
