/*
 * Runs the reading preferences against a database that is prepared before each test and reset
 * after it. Calling `open` a second time builds a new store on the same database, which shows what
 * was really stored and not just held in memory. Failures are staged by replacing methods of the
 * database object.
 */
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { initializeDatabase } from '@/core/database/appDatabase';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { createReadingPreferences, DEFAULT_READING_CHOICES } from './readingPreferences';

let database: SQLiteDatabase;
beforeEach(async () => {
  database = await openDatabaseAsync('reading.db');
  await initializeDatabase(database);
});
afterEach(resetDatabases);

const open = async () => {
  const preferences = createReadingPreferences(database);
  await preferences.load();
  return preferences.store;
};
const failWrites = () => {
  database.runAsync = async () => {
    throw new Error('The disk is full');
  };
};

// "huge" is no known size and "true" is not the form in which the tip is stored, so both fall back
// to their defaults, while "tree" comes through.
test('what is stored comes back, and another form of it counts as not stored', async () => {
  await setLocalPreference(database, DEVICE_SCOPE, 'reading.contentFontSize', 'huge');
  await setLocalPreference(database, DEVICE_SCOPE, 'reading.episodeTabLayoutTipDismissed', 'true');
  await setLocalPreference(database, DEVICE_SCOPE, 'reading.mindmapView', 'tree');
  expect((await open()).getState()).toMatchObject({ ...DEFAULT_READING_CHOICES, mindmapView: 'tree', loaded: true });
});

test('one choice that cannot be read leaves all at their defaults', async () => {
  await setLocalPreference(database, DEVICE_SCOPE, 'reading.mindmapView', 'tree');
  // Bound before the method is replaced, because the replacement passes all other reads on to it.
  const read = database.getFirstAsync.bind(database) as (...args: unknown[]) => Promise<never>;
  database.getFirstAsync = async (...args: unknown[]) => {
    if (args.includes('reading.contentFontSize')) throw new Error('Cannot read');
    return read(...args);
  };
  // "tree" could be read and is still dropped. `loaded` turns true all the same, so nothing keeps
  // waiting.
  expect((await open()).getState()).toMatchObject({ ...DEFAULT_READING_CHOICES, loaded: true });
});

test('text size and tabs wait for what is stored', async () => {
  // Without `load`, both setters resolve but neither change the state nor write.
  const { store } = createReadingPreferences(database);
  await store.getState().setContentFontSize('large');
  await store.getState().setEpisodeTabLayout('classic');
  expect(store.getState()).toMatchObject(DEFAULT_READING_CHOICES);
  expect(await getLocalPreference(database, DEVICE_SCOPE, 'reading.contentFontSize')).toBeNull();
});

test('other tabs are stored, and end the tip about them for good', async () => {
  const store = await open();
  await store.getState().setEpisodeTabLayout('classic');
  // Going back to the default tabs does not bring the tip back.
  await store.getState().setEpisodeTabLayout('default');
  expect((await open()).getState()).toMatchObject({ episodeTabLayout: 'default', episodeTabLayoutTipDismissed: true });
});

test('a choice that cannot be stored is put back, unless a newer one was made', async () => {
  const store = await open();
  failWrites();
  const large = store.getState().setContentFontSize('large');
  // The choice shows at once, before its write has ended.
  expect(store.getState().contentFontSize).toBe('large');
  await expect(large).rejects.toThrow('The disk is full');
  expect(store.getState().contentFontSize).toBe('medium');

  const tabs = store.getState().setEpisodeTabLayout('classic');
  await expect(tabs).rejects.toThrow();
  // The tip had ended together with the change of tabs, so both are put back.
  expect(store.getState()).toMatchObject({ episodeTabLayout: 'default', episodeTabLayoutTipDismissed: false });

  // Both writes fail. When the older one does, "small" is already chosen and must not give way to
  // "medium".
  const older = store.getState().setContentFontSize('large');
  const newer = store.getState().setContentFontSize('small');
  await expect(older).rejects.toThrow();
  expect(store.getState().contentFontSize).toBe('small');
  await expect(newer).rejects.toThrow();
});
