/*
 * Runs the opening of the app's database on real files: new ones, one of each earlier version,
 * interrupted, damaged and newer ones. Most tests write a file with `createFile`, open one or more
 * connections to it, pass them to `initializeDatabase`, and compare the outcome with a freshly
 * made file through `expectUpgraded`. Some replace `execAsync` on a single connection, to act at
 * an exact point of the migration. The files are reset after each test, so the names can be used
 * again.
 */
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { ExpoSQLite, resetDatabases } from '../../../test/expoSqliteNative';
import { DATABASE_NAME, DATABASE_OPTIONS, initializeDatabase, setDamagedDatabaseAside } from './appDatabase';
import { DATABASE_VERSION } from './migrateDatabase';
import { earlierVersions } from './earlierVersions.fixture';
import { inTransaction } from './transaction';

afterEach(resetDatabases);

const open = (name = DATABASE_NAME) => openDatabaseAsync(name, DATABASE_OPTIONS);
const readVersion = async (database: SQLiteDatabase) =>
  (await database.getFirstAsync<{ user_version: number }>('PRAGMA user_version'))!.user_version;

/**
 * Closes its connection, so that a test starts with a file that nobody has open.
 */
async function createFile(sql: string, name = DATABASE_NAME): Promise<void> {
  const database = await open(name);
  await database.execAsync(sql);
  await database.closeAsync();
}

/** Every table and index with its columns, however it came to be. */
async function readSchema(database: SQLiteDatabase) {
  // Leaves out SQLite's own entries, such as the automatic indexes of primary keys.
  const parts = await database.getAllAsync<{ name: string; type: string }>(
    "SELECT name, type FROM sqlite_master WHERE name NOT LIKE 'sqlite_%' ORDER BY name",
  );
  // The rows of `table_info` hold position, type, default and key of a column, so two schemas are
  // equal only if their columns also stand in the same order.
  return Promise.all(
    parts.map(async ({ name, type }) => [
      name,
      await database.getAllAsync(`SELECT * FROM pragma_${type === 'table' ? 'table_info' : 'index_info'}(?)`, name),
    ]),
  );
}

async function readRows(database: SQLiteDatabase) {
  const tables = await database.getAllAsync<{ name: string }>(
    "SELECT name FROM sqlite_master WHERE type = 'table' ORDER BY name",
  );
  // A table name can't be bound as a parameter, so it is put into the text. Sorting by the first
  // two columns gives a fixed order, here by user and then by episode, and needs at least two
  // columns in each table.
  const rows = await Promise.all(tables.map(({ name }) => database.getAllAsync(`SELECT * FROM ${name} ORDER BY 1, 2`)));
  return Object.fromEntries(tables.map(({ name }, index) => [name, rows[index]!]));
}

/** What a file of this version must hold once it is up to date. */
async function expectUpgraded(database: SQLiteDatabase, version: number) {
  // Made by the same migrations from an empty file, so an upgraded file must end with the same
  // schema. If a test calls this repeatedly, the file is already current from the second time on.
  const fresh = await open('fresh.db');
  await initializeDatabase(fresh);
  expect(await readVersion(database)).toBe(DATABASE_VERSION);
  expect(await readSchema(database)).toEqual(await readSchema(fresh));
  await fresh.closeAsync();

  const rows = await readRows(database);
  // The fixture has positions 120, 99.5 and 0 with durations 100, 100 and 0. Only the first has
  // reached its end, and a duration of 0 doesn't count as heard.
  expect(rows.offline_playback_progress).toMatchObject([
    { episode_id: 'begun', completed: 0 },
    { episode_id: 'heard', completed: 1 },
    { episode_id: 'unknown', completed: 0 },
  ]);
  expect(rows.offline_episodes).toMatchObject([{ episode_id: 'e1', translations_json: '{}' }]);
  // The fixtures have a preference from version 2 on and a playback session from version 3 on. In
  // older files the migration creates these tables empty.
  expect(rows.local_preferences).toHaveLength(version >= 2 ? 1 : 0);
  expect(rows.playback_sessions).toHaveLength(version >= 3 ? 1 : 0);
  // A clip from before version 6 keeps its values and gets null for the column that is added.
  expect(rows.pending_clips).toEqual(
    version >= 5 ? [expect.objectContaining({ requestId: 'r1', position: 61.5, playingDuration: null })] : [],
  );
}

test('a new file has every table, and can be read during a write', async () => {
  const database = await open();
  await initializeDatabase(database);
  const columnsOf = async (table: string) =>
    (await database.getAllAsync<{ name: string }>('SELECT name FROM pragma_table_info(?)', table)).map((c) => c.name);

  expect((await readSchema(database)).map(([name]) => name)).toEqual([
    'app_meta',
    'clip_review_sessions',
    'download_journal',
    'local_preferences',
    'offline_episodes',
    'offline_episodes_user_seq',
    'offline_playback_progress',
    'pending_clips',
    'pending_clips_user',
    'playback_sessions',
  ]);
  // `ALTER TABLE` puts a new column last, so in a new file these two must be last as well.
  expect((await columnsOf('offline_playback_progress')).at(-1)).toBe('completed');
  expect((await columnsOf('pending_clips')).at(-1)).toBe('playingDuration');
  expect(await database.getFirstAsync('PRAGMA journal_mode')).toEqual({ journal_mode: 'wal' });
  // SQLite sets this for each connection, so it must be read on the one that was initialized.
  expect(await database.getFirstAsync('PRAGMA foreign_keys')).toEqual({ foreign_keys: 1 });
});

test.each(earlierVersions)('a file of version %i is brought up to date by two roots at once', async (version, sql) => {
  await createFile(sql);
  const roots = [await open(), await open()] as const;
  // The second call waits in the queue of `initializeDatabase`. It then finds version 6 and
  // returns after its connection settings.
  await Promise.all(roots.map(initializeDatabase));
  for (const root of roots) await expectUpgraded(root, version);
});

test.each(earlierVersions)('a kill after any statement leaves a file of version %i usable', async (version, sql) => {
  await createFile(sql);
  const database = await open();
  const killed: string[] = [];
  // Bound before the method is replaced. Otherwise the replacement would call itself.
  const execute = database.execAsync.bind(database);
  database.execAsync = async (source) => {
    // Splitting at semicolons works because no text value in the migrations contains one. Each
    // statement runs alone, so that a copy can be taken between any two of them.
    for (const statement of source.split(';').filter((part) => part.trim())) {
      await execute(statement);
      killed.push(copyAsKilled(database.databasePath, `killed-${killed.length}.db`));
    }
  };
  await initializeDatabase(database);
  // Shows that the statements really went through the replacement. With no copies, the loop below
  // would check nothing and still pass.
  expect(killed.length).toBeGreaterThan(10);

  for (const name of killed) {
    const next = await open(name);
    await initializeDatabase(next);
    await expectUpgraded(next, version);
    await next.closeAsync();
  }
});

/** The files as a process leaves them that ends now: with its journal, and with nothing tidied up. */
function copyAsKilled(path: string, name: string): string {
  // In WAL mode, committed changes can still be in `-wal` only, and in the older mode `-journal`
  // is needed to roll back. The `-shm` file is left out, since SQLite rebuilds it.
  for (const part of ['', '-wal', '-journal'])
    if (existsSync(path + part)) copyFileSync(path + part, `${ExpoSQLite.defaultDatabaseDirectory}/${name}${part}`);
  return name;
}

test('a column that an interrupted older build has already added is no obstacle', async () => {
  const [, version5] = earlierVersions[4]!;
  // The fixture ends by writing version 5, so the column exists although the version doesn't tell.
  // A second `ALTER TABLE` for it would fail, which `hasColumn` prevents.
  await createFile(`${version5}; ALTER TABLE pending_clips ADD COLUMN playingDuration REAL`);
  const database = await open();
  await initializeDatabase(database);
  await expectUpgraded(database, 5);
});

test('a root that writes waits for the other’s transaction', async () => {
  const [media, screens] = [await open(), await open()];
  await Promise.all([media, screens].map(initializeDatabase));
  // All three start together on two connections. The busy timeout of 5000 ms lets a connection
  // wait for the lock instead of failing at once.
  await Promise.all([
    inTransaction(media, async () => {
      for (const key of ['a', 'b', 'c']) await media.runAsync('INSERT INTO app_meta VALUES (?, 1, 1)', key);
    }),
    screens.runAsync("INSERT INTO app_meta VALUES ('d', 1, 1)"),
    inTransaction(screens, () => screens.runAsync("INSERT INTO app_meta VALUES ('e', 1, 1)")),
  ]);
  // Three rows from the first transaction, one from the single insert and one from the last
  // transaction.
  expect(await media.getAllAsync('SELECT key FROM app_meta')).toHaveLength(5);
});

test('a migration that another connection has made meanwhile is not repeated', async () => {
  const [, version5] = earlierVersions[4]!;
  await createFile(version5);
  const [late, early] = [await open(), await open()];
  const execute = late.execAsync.bind(late);
  let isFirstLock = true;
  late.execAsync = async (source) => {
    // By now `late` has read version 5 and decided to migrate. The other connection brings the
    // file to version 6 before the first lock is taken, so the check inside each transaction must
    // find 6 and skip all three migrations.
    if (isFirstLock && source.startsWith('BEGIN')) {
      isFirstLock = false;
      await early.execAsync('ALTER TABLE pending_clips ADD COLUMN playingDuration REAL; PRAGMA user_version = 6');
    }
    await execute(source);
  };
  await initializeDatabase(late);
  await expectUpgraded(late, 5);
});

test('the file of a newer app is left as it is', async () => {
  // Version 7 is above `DATABASE_VERSION`, so the migration returns before it sets the journal
  // mode or creates a table.
  await createFile('CREATE TABLE later (id TEXT); PRAGMA user_version = 7');
  const database = await open();
  await initializeDatabase(database);
  expect((await readSchema(database)).map(([name]) => name)).toEqual(['later']);
  expect(await readVersion(database)).toBe(7);
});

test('a file that can’t be read fails the opening, and the next opening works', async () => {
  const broken = await open('broken.db');
  // `execAsync` is the first call of the migration. The message is none that `isDamage` knows, so
  // the error comes through unchanged.
  broken.execAsync = () => Promise.reject(new Error('disk I/O error'));
  await expect(initializeDatabase(broken)).rejects.toThrow('disk I/O error');
  // Both calls share one queue, so this also shows that a failed opening doesn't hold up the next.
  await expect(initializeDatabase(await open())).resolves.toBeUndefined();
});

test.each([
  ['clips that wait', "FROM pending_clips WHERE userId = 'ann' ORDER BY createdAt DESC", 'pending_clips_user'],
  ['downloads', "FROM offline_episodes WHERE user_id = 'ann' ORDER BY updated_at DESC", 'offline_episodes'],
  ['files of a download', "FROM download_journal WHERE user_id = 'ann' AND episode_id = 'e1'", 'download_journal'],
])('an account’s %s are found by an index, among those of all accounts', async (_, query, index) => {
  const database = await open();
  await initializeDatabase(database);
  const plan = await database.getAllAsync<{ detail: string }>(`EXPLAIN QUERY PLAN SELECT * ${query}`);
  // SEARCH means that SQLite goes straight to the matching rows, while SCAN would read the whole
  // table. The automatic index of a primary key has the table's name in its own, so the last two
  // cases match it by that name.
  expect(plan[0]!.detail).toMatch(new RegExp(`^SEARCH .* USING INDEX .*${index}`));
});

test.each([
  ['of version 5 with its first bytes overwritten', 0, false],
  ['of version 5 with its list of tables overwritten', 100, false],
  ['of this version with its list of tables overwritten', 100, true],
])('a file %s is set aside, and a new one takes its place', async (_, at, isUpToDate) => {
  await createFile(earlierVersions[4]![1]);
  if (isUpToDate) {
    const database = await open();
    await initializeDatabase(database);
    await database.closeAsync();
  }
  const path = `${ExpoSQLite.defaultDatabaseDirectory}/${DATABASE_NAME}`;
  // Offset 0 covers bytes 0 to 99, the file header. Offset 100 covers the start of the list of
  // tables and leaves the version readable, so only the count of tables in `readVersion` can
  // notice it. In a current file no migration would follow to find the damage.
  const damaged = readFileSync(path).fill('?', at, at + 100);
  writeFileSync(path, damaged);

  const roots = await Promise.all([open(), open()]);
  const openings = await Promise.allSettled(roots.map(initializeDatabase));
  // Each failed opening has closed its connection, so neither root still holds the file when it is
  // renamed.
  for (const opening of openings) expect(opening).toMatchObject({ reason: { name: 'DamagedDatabaseError' } });

  await setDamagedDatabaseAside();
  const database = await open();
  await initializeDatabase(database);
  // The file of version 5 had one preference, so an empty table proves that this is a new file.
  expect((await readRows(database)).local_preferences).toEqual([]);
  expect(readFileSync(`${ExpoSQLite.defaultDatabaseDirectory}/damaged-${DATABASE_NAME}`)).toEqual(damaged);
});
