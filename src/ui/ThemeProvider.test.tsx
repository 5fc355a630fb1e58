import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { openDatabaseAsync } from 'expo-sqlite';
import { Text, useColorScheme } from 'react-native';
import { DATABASE_NAME, initializeDatabase } from '@/core/database/appDatabase';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { renderInApp } from '../../test/renderInApp';
import { createColors } from './theme';
import { ThemeColorsOverride, ThemeColorsReset, useAppTheme } from './ThemeProvider';

jest.mock('react-native/Libraries/Utilities/useColorScheme', () => ({ __esModule: true, default: jest.fn() }));
const systemScheme = jest.mocked(useColorScheme);

function Sample({ name }: { name: string }) {
  const { colors, isDark, preference, setPreference } = useAppTheme();
  return (
    <Text onPress={() => setPreference('light')} testID={name}>
      {`${preference} ${isDark ? 'dark' : 'light'} ${colors.background}`}
    </Text>
  );
}

const openDatabase = async () => {
  const database = await openDatabaseAsync(DATABASE_NAME);
  await initializeDatabase(database);
  return database;
};

test.each([
  ['dark', 'light', 'dark dark #121019'],
  ['light', 'dark', 'light light #FBFAF7'],
  ['sepia', 'dark', 'system dark #121019'],
  [null, 'unspecified', 'system light #FBFAF7'],
] as const)('stored %p on a phone that is %p shows %p', async (stored, scheme, shown) => {
  systemScheme.mockReturnValue(scheme);
  await setLocalPreference(await openDatabase(), DEVICE_SCOPE, 'appearance.theme', stored);
  await renderInApp(<Sample name="app-colours" />);
  await waitFor(() => expect(screen.getByTestId('app-colours')).toHaveTextContent(shown));
});

test('a choice shows at once and is stored', async () => {
  systemScheme.mockReturnValue('dark');
  await renderInApp(<Sample name="app-colours" />);
  fireEvent.press(screen.getByTestId('app-colours'));
  expect(screen.getByTestId('app-colours')).toHaveTextContent('light light #FBFAF7');
  const database = await openDatabase();
  await waitFor(async () => expect(await getLocalPreference(database, DEVICE_SCOPE, 'appearance.theme')).toBe('light'));
});

test('a reset inside nested overrides brings back the app’s own palette', async () => {
  systemScheme.mockReturnValue('dark');
  const tinted = (background: string) => ({ ...createColors(true), background });
  await renderInApp(
    <ThemeColorsOverride colors={tinted('outer')}>
      <ThemeColorsOverride colors={tinted('inner')}>
        <Sample name="tinted" />
        <ThemeColorsOverride colors={null}>
          <Sample name="kept" />
        </ThemeColorsOverride>
        <ThemeColorsReset>
          <Sample name="reset" />
        </ThemeColorsReset>
      </ThemeColorsOverride>
    </ThemeColorsOverride>,
  );
  expect(screen.getByTestId('tinted')).toHaveTextContent('system dark inner');
  expect(screen.getByTestId('kept')).toHaveTextContent('system dark inner');
  expect(screen.getByTestId('reset')).toHaveTextContent('system dark #121019');
});

test('says what is missing outside the app', () => {
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => render(<Sample name="lost" />)).toThrow('useAppTheme must be used inside ThemeProvider');
});
