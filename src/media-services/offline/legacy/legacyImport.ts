/*
 * Reads the old list, turns each usable element into an entry of today's format, and adds the
 * entries to the database in one transaction, together with the account that owns the import. That
 * stored owner decides on later calls whether anything is done. A broken element is noted and
 * counted without stopping the others; the caller learns the counts.
 */
import type { SQLiteDatabase } from 'expo-sqlite';
import { parseJson } from '@/core/content/readProperty';
import { inTransaction } from '@/core/database/transaction';
import { noteFailure } from '@/core/noteFailure';
import { resolveDocumentFile } from '../offlineFiles';
import type { OfflineEpisode } from '../offlineRecords';
import { addOfflineEpisode } from '../store/offlineEpisodes';
import { readLegacyMetadata, toOfflineEntry } from './legacyMetadata';

const LIST_PATH = 'offline-episodes.json';
const OWNER_KEY = 'legacy_offline_migration_owner_v1';

type LegacyMigrationResult = { failed: number; imported: number; skipped: boolean };

/**
 * Imports the downloads of old app versions, for the first account that signs in and for no other. `again`: that
 * account tries again what failed.
 */
export async function migrateLegacyOfflineEpisodes(
  database: SQLiteDatabase,
  userId: string,
  { again = false } = {},
): Promise<LegacyMigrationResult> {
  const owner = await readMigrationOwner(database);
  // After an import for mira, a call for theo is skipped with or without `again`, and one for mira
  // runs only with it.
  if (owner !== null && !(again && owner === userId)) return { failed: 0, imported: 0, skipped: true };

  let failed = 0;
  let imported = 0;
  const entries: OfflineEpisode[] = [];
  let list: unknown;
  try {
    const file = resolveDocumentFile(LIST_PATH);
    list = file.exists ? parseJson(await file.text()) : null;
  } catch (error) {
    noteFailure('downloads of an earlier version: read the list', error);
    // Returns before an owner is saved, so the next load starts over, for whichever account is
    // then signed in.
    return { failed: 1, imported: 0, skipped: false };
  }
  for (const element of Array.isArray(list) ? list : []) {
    try {
      const metadata = await readLegacyMetadata(element);
      const entry = metadata && toOfflineEntry(metadata, userId);
      if (entry) entries.push(entry);
    } catch (error) {
      noteFailure('downloads of an earlier version: read one', error);
      failed++;
    }
  }
  await inTransaction(database, async () => {
    for (const entry of entries) {
      // Caught for each entry, since an error that left the callback would also keep the owner
      // from being saved.
      try {
        if (await addOfflineEpisode(database, entry)) imported++;
      } catch (error) {
        noteFailure('downloads of an earlier version: take one over', error);
        failed++; // another episode of the account has this number
      }
    }
    // Saved even if some entries failed: the rest stays reserved for this account's retry.
    await saveMigrationOwner(database, userId);
  });
  return { failed, imported, skipped: false };
}

async function readMigrationOwner(database: SQLiteDatabase): Promise<string | null> {
  const row = await database.getFirstAsync<{ value: string }>('SELECT value FROM app_meta WHERE key = ?', OWNER_KEY);
  return row?.value ?? null;
}

async function saveMigrationOwner(database: SQLiteDatabase, userId: string): Promise<void> {
  await database.runAsync(
    `INSERT INTO app_meta (key, value, updated_at) VALUES (?, ?, ?)
     ON CONFLICT (key) DO UPDATE SET value = excluded.value, updated_at = excluded.updated_at`,
    OWNER_KEY,
    userId,
    Date.now(),
  );
}
