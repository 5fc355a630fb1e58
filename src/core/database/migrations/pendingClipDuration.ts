import { hasColumn, type Migration } from './migration';

/** The episode's playing duration at capture, for clips taken before their place in the transcript was known. */
export const pendingClipDuration: Migration = {
  version: 6,
  async run(database) {
    // If an older build was killed here, the column exists although the file still has version 5.
    if (await hasColumn(database, 'pending_clips', 'playingDuration')) return;
    await database.execAsync('ALTER TABLE pending_clips ADD COLUMN playingDuration REAL');
  },
};
