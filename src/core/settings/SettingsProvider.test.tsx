/*
 * Runs the settings provider over the app's database with the account and the service mocked.
 * `Home` writes the settings into one line of text and changes one when pressed, so the test acts
 * through the screen and checks the sent body on the mock.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import { AppDatabaseProvider } from '@/core/database/AppDatabaseProvider';
import { useAuth } from '@/core/session/AuthProvider';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { SettingsProvider, useSettings } from './SettingsProvider';

jest.mock('@/core/session/AuthProvider', () => ({ useAuth: jest.fn() }));
jest.mock('@/core/client/apiClient', () => ({ apiClient: { GET: jest.fn(), PUT: jest.fn(async () => ({})) } }));

const readConfig = apiClient.GET as unknown as jest.Mock;
const signIn = (id: string) => (useAuth as jest.Mock).mockReturnValue({ user: { id } });
const answer = (settings: object) => readConfig.mockResolvedValue({ data: { user: { settings }, platform: {} } });
afterEach(resetDatabases);

function Home() {
  const { homePage, keepAwake, synced, loading, setKeepAwake } = useSettings();
  return (
    <Text onPress={() => void setKeepAwake(true)}>
      {loading ? 'loading' : `${homePage} ${keepAwake ? 'awake' : 'asleep'} ${synced ? 'synced' : 'defaults'}`}
    </Text>
  );
}
/**
 * Builds new elements for each call, since React may skip a render when it gets the very same
 * element.
 */
const app = () => (
  <AppDatabaseProvider>
    <SettingsProvider>
      <Home />
    </SettingsProvider>
  </AppDatabaseProvider>
);

test('a change reaches the service, and another account sees nothing of the first one’s settings', async () => {
  signIn('ann');
  answer({ hp: 'Library' });
  const { rerender } = render(app());
  fireEvent.press(await screen.findByText('Library asleep synced'));
  expect(screen.getByText('Library awake synced')).toBeTruthy();
  expect(apiClient.PUT).toHaveBeenCalledWith('/api/user/config', { body: { settings: { 'pb/ka': true } } });

  signIn('ben');
  answer({});
  rerender(app());
  // Checked right after the rerender, so no settings of the first account may linger while the new
  // ones load.
  expect(screen.getByText('loading')).toBeTruthy();
  // An empty answer gives the defaults, but the line still ends in "synced" because the service
  // did answer.
  await waitFor(() => expect(screen.getByText('Trending asleep synced')).toBeTruthy());
});
