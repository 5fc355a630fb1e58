import { hasColumn, type Migration } from './migration';

/** The episode's playing duration at capture, for clips taken before their place in the transcript was known. */
export const pendingClipDuration: Migration = {
  version: 6,
  async run(database) {
    // A kill in an older build could leave the column in a file that still says version 5.
    if (await hasColumn(database, 'pending_clips', 'playingDuration')) return;
    await database.execAsync('ALTER TABLE pending_clips ADD COLUMN playingDuration REAL');
  },
};
