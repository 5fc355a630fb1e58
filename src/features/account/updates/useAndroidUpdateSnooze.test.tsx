import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openDatabaseAsync } from 'expo-sqlite';
import { DATABASE_NAME, initializeDatabase } from '@/core/database/appDatabase';
import { AppDatabaseProvider } from '@/core/database/AppDatabaseProvider';
import { DEVICE_SCOPE, setLocalPreference } from '@/core/preferences/localPreferences';
import { resetDatabases } from '../../../../test/expoSqliteNative';
import { useAndroidUpdateSnooze } from './useAndroidUpdateSnooze';

const SEVEN_DAYS = 604_800_000;
const NOW = 1_800_000_000_000;
beforeEach(() => jest.spyOn(Date, 'now').mockReturnValue(NOW));
afterEach(() => {
  jest.restoreAllMocks();
  return resetDatabases();
});

test.each([
  [{ at: NOW - SEVEN_DAYS + 1, build: '121' }, '121'],
  [{ at: NOW - SEVEN_DAYS, build: '121' }, null],
  [{ at: String(NOW), build: '121' }, null],
  [{ at: NOW }, null],
])('with %j stored, the build %j is not offered', async (stored, snoozedBuild) => {
  const database = await openDatabaseAsync(DATABASE_NAME);
  await initializeDatabase(database);
  await setLocalPreference(database, DEVICE_SCOPE, 'appUpdate.android.snooze', stored);
  await database.closeAsync();
  const { result } = renderHook(useAndroidUpdateSnooze, { wrapper: AppDatabaseProvider });
  await waitFor(() => expect(result.current?.snoozedBuild).toBe(snoozedBuild));

  // An update that is put off now stays hidden until the next start.
  act(() => result.current.putOff('122'));
  jest.spyOn(Date, 'now').mockReturnValue(NOW + 2 * SEVEN_DAYS);
  expect(result.current.snoozedBuild).toBe('122');
});
