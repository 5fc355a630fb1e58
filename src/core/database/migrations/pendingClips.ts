/*
 * Takes a file from version 4 to 5 by adding one table and an index that finds the rows of a user.
 */
import type { Migration } from './migration';

/** Captured clips that wait to be sent. */
export const pendingClips: Migration = {
  version: 5,
  async run(database) {
    // `playingDuration` is missing here because `pendingClipDuration` adds it afterwards, also in
    // a new file.
    await database.execAsync(`
      CREATE TABLE IF NOT EXISTS pending_clips (
        requestId TEXT PRIMARY KEY NOT NULL,
        userId TEXT NOT NULL,
        episodeId TEXT NOT NULL,
        episodeTitle TEXT NOT NULL,
        sessionId TEXT NOT NULL,
        position REAL NOT NULL,
        point INTEGER,
        createdAt INTEGER NOT NULL,
        attempts INTEGER NOT NULL DEFAULT 0,
        retryAt INTEGER NOT NULL DEFAULT 0,
        state TEXT NOT NULL,
        error TEXT
      );
      CREATE INDEX IF NOT EXISTS pending_clips_user ON pending_clips (userId);
    `);
  },
};
