import type { SQLiteDatabase } from 'expo-sqlite';
import { answerWithin } from '@/core/answerWithin';
import type { EpisodeContent } from '@/core/client/records/episodes';
import { systemClock } from '@/core/clock';
import { isDamage } from '@/core/database/damagedDatabase';
import { inTransaction, runInOrder } from '@/core/database/transaction';
import { noteFailure } from '@/core/noteFailure';
import { clearContent, prepareContentCache, readContent, touchContent, writeContent } from './contentCacheDatabase';

const READ_LIMIT_MS = 1500;

type ContentRequest = {
  episodeId: string;
  /** A translation language's `value`; left out for the episode's own language. */
  language?: string;
  /** The version of the text. Without one the text is neither read from the cache nor stored. */
  version: string | null;
};

type FetchContent = () => Promise<EpisodeContent | null>;

/** Keeps the latest transcript and translations of each episode. Its own errors never reach the screen. */
export function createContentCache(openFile: () => Promise<SQLiteDatabase>, deleteFile: () => Promise<void>) {
  let opening: Promise<SQLiteDatabase> | null = null;
  /** Counts how often the cache was emptied. A text requested before that must not be stored after it. */
  let clearings = 0;

  const open = () => {
    opening ??= openPrepared().catch((error: unknown) => {
      opening = null; // the next use tries again
      throw error;
    });
    return opening;
  };
  const openPrepared = async () => {
    const database = await openFile();
    try {
      return await prepareContentCache(database);
    } catch (error) {
      await database.closeAsync().catch(() => {}); // only the first error matters
      if (isDamage(error)) await deleteFile();
      throw error;
    }
  };

  const read = async (place: { episodeId: string; language: string }, version: string) => {
    const database = await open();
    const content = await readContent(database, place, version);
    if (content)
      runInOrder(database, () => touchContent(database, place)).catch(
        logFailure('Failed to touch episode content cache'),
      );
    return content;
  };

  return {
    /** Opens the file before the first text is asked for: by then the service's first reply is still on its way. */
    prepare: () => void open().catch(logFailure('Failed to open episode content cache')),

    /** The stored text, or the result of `fetchContent`, which is then stored. Rejects only if `fetchContent` does. */
    async load(
      { episodeId, language = '', version }: ContentRequest,
      fetchContent: FetchContent,
    ): Promise<EpisodeContent | null> {
      if (!version) return fetchContent();
      const place = { episodeId, language };
      const clearingsBefore = clearings;
      // If the disk is slow, the service may be quicker.
      const kept = await answerWithin(systemClock, READ_LIMIT_MS, () => read(place, version)).catch(
        logFailure('Failed to read episode content cache'),
      );
      if (kept) return kept;

      const content = await fetchContent();
      if (content?.version)
        open()
          .then((database) =>
            inTransaction(database, async () => {
              if (clearings === clearingsBefore) await writeContent(database, place, content);
            }),
          )
          .catch(logFailure('Failed to write episode content cache'));
      return content;
    },

    async clear(): Promise<void> {
      clearings += 1;
      await opening
        ?.then((database) => inTransaction(database, () => clearContent(database)))
        .catch(logFailure('Failed to clear episode content cache'));
    },
  };
}

const logFailure = (where: string) => (error: unknown) => {
  noteFailure(where, error);
  return null;
};
