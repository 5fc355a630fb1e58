import { deleteDatabaseAsync, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { writeFileSync } from 'node:fs';
import type { EpisodeContent } from '@/core/client/records/episodes';
import { runInOrder } from '@/core/database/transaction';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { createContentCache } from './contentCacheStore';

const openFile = () => openDatabaseAsync('cache.db', { useNewConnection: true });
const deleteFile = () => deleteDatabaseAsync('cache.db');
const content = (version: string, text = `text of ${version}`): EpisodeContent => ({ summary: '{}', text, version });

let database: SQLiteDatabase;
let cache: ReturnType<typeof createContentCache>;
let warn: jest.SpyInstance;
beforeEach(async () => {
  warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  database = await openFile();
  cache = createContentCache(async () => database, deleteFile);
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
  resetDatabases();
});

/** Resolves once everything that the cache does behind its callers is done. */
async function settle() {
  await new Promise(setImmediate);
  await runInOrder(database, async () => {});
}

/** Asks for a text and says whether the service was needed for it. */
async function load(episodeId: string, version: string | null, reply = content(version ?? 'any')) {
  const fetchContent = jest.fn(async () => reply);
  const result = await cache.load({ episodeId, version }, fetchContent);
  await settle();
  return { result, isFetched: fetchContent.mock.calls.length > 0 };
}

const readEntries = () =>
  database.getAllAsync('SELECT episode_id, version, byte_size FROM content_meta ORDER BY last_accessed_at');

test('a text is fetched once, and a newer version takes its place', async () => {
  expect(await load('e1', 'a')).toEqual({ isFetched: true, result: content('a') });
  expect(await load('e1', 'a')).toEqual({ isFetched: false, result: content('a') });
  expect(await load('e1', 'b', content('b', '字幕'))).toMatchObject({ isFetched: true });
  expect(await readEntries()).toEqual([{ episode_id: 'e1', version: 'b', byte_size: 2 + 6 }]);
});

test.each([
  ['without a version', null, content('a')],
  ['that the service gives without a version', 'a', content('')],
])('a text %s is fetched each time', async (_, version, reply) => {
  await load('e1', version, reply);
  expect(await load('e1', version, reply)).toEqual({ isFetched: true, result: reply });
});

test('of 500 entries the one that was unread for longest is deleted', async () => {
  await load('e0', 'a');
  await database.execAsync(`
    WITH RECURSIVE n(i) AS (VALUES (1) UNION ALL SELECT i + 1 FROM n WHERE i < 499)
    INSERT INTO content_meta SELECT 'e' || i, '', 'a', 10, i FROM n;
    INSERT INTO content_payload SELECT episode_id, '', '{}', 'text' FROM content_meta WHERE episode_id != 'e0'`);
  expect(await load('e1', 'a')).toMatchObject({ isFetched: false });
  await load('new', 'a');
  expect(await load('e1', 'a')).toMatchObject({ isFetched: false });
  expect(await load('e2', 'a')).toMatchObject({ isFetched: true });
  expect(await database.getFirstAsync('SELECT count(*) AS count FROM content_payload')).toEqual({ count: 500 });
});

test('if the disk takes longer than 1.5 s, the service is asked', async () => {
  jest.useFakeTimers();
  cache = createContentCache(() => new Promise(() => {}), deleteFile);
  const fetchContent = jest.fn(async () => content('a'));
  const loading = cache.load({ episodeId: 'e1', version: 'a' }, fetchContent);
  await jest.advanceTimersByTimeAsync(1499);
  expect(fetchContent).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(await loading).toEqual(content('a'));
});

test('if the cache can’t be opened or written, the text is fetched, and the cache is tried again', async () => {
  const opened = openFile();
  const openAgain = jest.fn(() => opened).mockRejectedValueOnce(new Error('disk full'));
  cache = createContentCache(openAgain, deleteFile);
  expect(await load('e1', 'a')).toEqual({ isFetched: true, result: content('a') });
  expect(warn).toHaveBeenCalledWith('Failed to read episode content cache: Error: disk full');
  database = await opened;
  await settle();
  expect(await load('e1', 'a')).toMatchObject({ isFetched: false });
  await expect(cache.load({ episodeId: 'e2', version: 'a' }, () => Promise.reject(new Error('404')))).rejects.toThrow(
    '404',
  );
});

test('after a change of account the cache is empty, even if a late reply arrives', async () => {
  await load('e1', 'a');
  let answer: (reply: EpisodeContent) => void = () => {};
  const late = cache.load({ episodeId: 'e2', version: 'a' }, () => new Promise((resolve) => (answer = resolve)));
  await settle();
  await cache.clear();
  answer(content('a'));
  await late;
  await settle();
  expect(await readEntries()).toEqual([]);
  expect(await database.getFirstAsync('SELECT * FROM content_payload')).toBeNull();
});

test('a file of another schema is emptied', async () => {
  await database.execAsync('CREATE TABLE content_meta (other TEXT); PRAGMA user_version = 2');
  await load('e1', 'a');
  expect(await load('e1', 'a')).toMatchObject({ isFetched: false });
  expect(await database.getFirstAsync('PRAGMA user_version')).toEqual({ user_version: 1 });
});

test('a damaged file is replaced by a new one', async () => {
  const path = database.databasePath;
  await database.closeAsync();
  writeFileSync(path, '?'.repeat(4096));
  cache = createContentCache(async () => (database = await openFile()), deleteFile);
  expect(await load('e1', 'a')).toMatchObject({ isFetched: true });
  expect(await load('e1', 'a')).toMatchObject({ isFetched: false });
});
