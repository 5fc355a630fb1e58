/** The schema of each earlier version, as stored on devices, with a row in every table. */

const VERSION_1 = `
  CREATE TABLE app_meta (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL, updated_at INTEGER NOT NULL);
  CREATE TABLE offline_episodes (
    user_id TEXT NOT NULL, episode_id TEXT NOT NULL, episode_seq INTEGER NOT NULL, episode_json TEXT NOT NULL,
    audio_path TEXT, audio_size INTEGER, audio_md5 TEXT, text_path TEXT, translations_json TEXT NOT NULL DEFAULT '{}',
    podcast_cover_path TEXT, episode_cover_path TEXT, state TEXT NOT NULL, error TEXT,
    created_at INTEGER NOT NULL, updated_at INTEGER NOT NULL, PRIMARY KEY (user_id, episode_id)
  );
  CREATE UNIQUE INDEX offline_episodes_user_seq ON offline_episodes (user_id, episode_seq);
  CREATE TABLE offline_playback_progress (
    user_id TEXT NOT NULL, episode_id TEXT NOT NULL, position REAL NOT NULL, duration REAL NOT NULL,
    updated_at INTEGER NOT NULL, PRIMARY KEY (user_id, episode_id)
  );
  INSERT INTO app_meta VALUES ('legacy_offline_migration_owner_v1', 'ann', 1);
  INSERT INTO offline_episodes (user_id, episode_id, episode_seq, episode_json, state, created_at, updated_at)
    VALUES ('ann', 'e1', 1, '{"title":"One"}', 'done', 1, 2);
  INSERT INTO offline_playback_progress VALUES
    ('ann', 'heard', 120, 100, 1), ('ann', 'begun', 99.5, 100, 1), ('ann', 'unknown', 0, 0, 1)`;

/**
 * `VERSION_1` ends without a semicolon, so the one here separates the two texts. Each later
 * version extends the one before in the same way, and so keeps its rows. The preference belongs to
 * `__device__` instead of an account, and must survive every upgrade from version 2 on.
 */
const VERSION_2 = `${VERSION_1};
  CREATE TABLE download_journal (
    user_id TEXT NOT NULL, episode_id TEXT NOT NULL, asset TEXT NOT NULL, source_url TEXT, destination_path TEXT,
    resume_json TEXT, bytes_written INTEGER NOT NULL DEFAULT 0, total_bytes INTEGER NOT NULL DEFAULT 0,
    state TEXT NOT NULL, error TEXT, updated_at INTEGER NOT NULL, PRIMARY KEY (user_id, episode_id, asset)
  );
  CREATE TABLE local_preferences (
    user_id TEXT NOT NULL, key TEXT NOT NULL, value_json TEXT NOT NULL, updated_at INTEGER NOT NULL,
    PRIMARY KEY (user_id, key)
  );
  INSERT INTO download_journal (user_id, episode_id, asset, state, updated_at) VALUES ('ann', 'e1', 'audio', 'paused', 1);
  INSERT INTO local_preferences VALUES ('__device__', 'interface.language', '"ja"', 1)`;

/**
 * Files of versions 1 and 2 lack both tables, so for them the migration creates these empty. From
 * here on each has one row for `ann`.
 */
const VERSION_3 = `${VERSION_2};
  CREATE TABLE playback_sessions (
    user_id TEXT PRIMARY KEY NOT NULL, item_json TEXT NOT NULL, position REAL NOT NULL, duration REAL NOT NULL,
    rate REAL NOT NULL, updated_at INTEGER NOT NULL
  );
  CREATE TABLE clip_review_sessions (user_id TEXT PRIMARY KEY NOT NULL, session_json TEXT NOT NULL, updated_at INTEGER NOT NULL);
  INSERT INTO playback_sessions VALUES ('ann', '{}', 12.5, 100, 1.5, 1);
  INSERT INTO clip_review_sessions VALUES ('ann', '{}', 1)`;

/**
 * The journal mode stays with the file, so versions 4 and 5 start in WAL, while versions 1 to 3
 * start in SQLite's default mode and are switched by the migration. Only `heard` is marked, as its
 * position of 120 is past its duration of 100. That is the result the migration must reach by
 * itself for older files.
 */
const VERSION_4 = `PRAGMA journal_mode = WAL; ${VERSION_3};
  ALTER TABLE offline_playback_progress ADD COLUMN completed INTEGER NOT NULL DEFAULT 0;
  UPDATE offline_playback_progress SET completed = 1 WHERE episode_id = 'heard'`;

/**
 * The table has no `playingDuration`, which only version 6 adds. The insert names its columns, so
 * `attempts` and `retryAt` take their default of 0, and `point` and `error` stay null.
 */
const VERSION_5 = `${VERSION_4};
  CREATE TABLE pending_clips (
    requestId TEXT PRIMARY KEY NOT NULL, userId TEXT NOT NULL, episodeId TEXT NOT NULL, episodeTitle TEXT NOT NULL,
    sessionId TEXT NOT NULL, position REAL NOT NULL, point INTEGER, createdAt INTEGER NOT NULL,
    attempts INTEGER NOT NULL DEFAULT 0, retryAt INTEGER NOT NULL DEFAULT 0, state TEXT NOT NULL, error TEXT
  );
  CREATE INDEX pending_clips_user ON pending_clips (userId);
  INSERT INTO pending_clips (requestId, userId, episodeId, episodeTitle, sessionId, position, createdAt, state)
    VALUES ('r1', 'ann', 'e1', 'One', 's1', 61.5, 1, 'pending')`;

export const earlierVersions: [version: number, sql: string][] = [
  VERSION_1,
  VERSION_2,
  VERSION_3,
  VERSION_4,
  VERSION_5,
].map((sql, index) => [index + 1, `${sql}; PRAGMA user_version = ${index + 1}`]);
