/*
 * Runs the preference hooks in two mounted components under one database provider and compares
 * what they show with what the database holds. Each test first stores a value through a connection
 * of its own, then renders, so the hook has to load that value while the components are already on
 * the screen. The object that `showPreference` returns lets a test change the preference and read
 * the database from outside the components.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { z } from 'zod';
import { DATABASE_NAME, initializeDatabase } from '@/core/database/appDatabase';
import { AppDatabaseProvider, useDatabase } from '@/core/database/AppDatabaseProvider';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { createDevicePreference, createReadyDevicePreference } from './devicePreference';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from './localPreferences';

const KEY = 'search.recentQueries';
afterEach(resetDatabases);

async function storeBefore(value: unknown) {
  const database = await openDatabaseAsync(DATABASE_NAME);
  await initializeDatabase(database);
  await setLocalPreference(database, DEVICE_SCOPE, KEY, value);
  await database.closeAsync();
}

/** Two components that use the preference, and what the first of them holds. */
function showPreference({ addOnMount = '', create = createDevicePreference } = {}) {
  // Created once for both components: the shared value lives inside the created hook, so one made
  // inside `Queries` would give each component its own value.
  const useRecentQueries = create(KEY, z.array(z.string()), ['default']);
  const held = {} as { database: SQLiteDatabase; add: (query: string) => void };
  function Queries({ name }: { name: string }) {
    const [queries, update] = useRecentQueries();
    // Both components write here at every render, and the last one wins. That makes no difference,
    // since they share one database and one update function.
    Object.assign(held, {
      database: useDatabase(),
      add: (query: string) => update((current) => [...current, query]),
    });
    // The hook registers its loading effect before this one, so the read has started but not
    // finished when this change is made.
    useEffect(() => {
      if (addOnMount) update((current) => [...current, addOnMount]);
    }, [update]);
    return <Text testID={name}>{queries ? queries.join() : 'loading'}</Text>;
  }
  render(
    <AppDatabaseProvider>
      <Queries name="search" />
      <Queries name="home" />
    </AppDatabaseProvider>,
  );
  return held;
}

test('every component shows a change at once, and the last one is stored', async () => {
  await storeBefore(['a']);
  const held = showPreference();
  expect(await screen.findAllByText('a')).toHaveLength(2);
  // Each change starts from the current store value, not from the rendered one, so three calls
  // without a render between them add up: a,b, then a,b,c, then a,b,c,d.
  act(() => ['b', 'c', 'd'].forEach(held.add));
  expect(screen.getByTestId('home')).toHaveTextContent('a,b,c,d');
  // `update` returns no promise for its write, so the test has to ask until the row is there.
  await waitFor(async () =>
    expect(await getLocalPreference(held.database, DEVICE_SCOPE, KEY)).toEqual(['a', 'b', 'c', 'd']),
  );
});

test('a stored value of another form gives the default and stays stored', async () => {
  await storeBefore({ old: true });
  const held = showPreference();
  expect(await screen.findAllByText('default')).toHaveLength(2);
  // Falling back to the default only sets the value in memory; the row is not overwritten.
  expect(await getLocalPreference(held.database, DEVICE_SCOPE, KEY)).toEqual({ old: true });
});

// The value is still null at mount, so `update` returns without calling the change or writing.
test('a change before the value is loaded is ignored', async () => {
  await storeBefore(['a']);
  showPreference({ addOnMount: 'too early' });
  expect(await screen.findAllByText('a')).toHaveLength(2);
});

test('a preference that is ready at once shows its default, then the stored value', async () => {
  await storeBefore(['a']);
  showPreference({ create: createReadyDevicePreference });
  // Checked without waiting, before the read can have answered.
  expect(screen.getAllByText('default')).toHaveLength(2);
  expect(await screen.findAllByText('a')).toHaveLength(2);
});

test('a change of it before the value is loaded replaces the stored one', async () => {
  await storeBefore(['a']);
  const held = showPreference({ addOnMount: 'early', create: createReadyDevicePreference });
  // Each of the two components adds "early" at mount, so the default grows twice. The loaded "a"
  // is then dropped, because the value has been changed.
  const isStored = async () =>
    expect(await getLocalPreference(held.database, DEVICE_SCOPE, KEY)).toEqual(['default', 'early', 'early']);
  await waitFor(isStored);
  expect(screen.getByTestId('home')).toHaveTextContent('default,early,early');
});
