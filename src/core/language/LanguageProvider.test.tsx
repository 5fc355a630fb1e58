/*
 * Renders the provider over a database and follows the language from the stored preference,
 * through a press, to a second root that takes it from the shared store. `Greeting` prints the
 * preference, the language, the formatting locale and the language of i18n as one string, so a
 * single comparison shows whether the four agree.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { openDatabaseAsync } from 'expo-sqlite';
import { Text } from 'react-native';
import { AppDatabaseProvider } from '@/core/database/AppDatabaseProvider';
import { DATABASE_NAME, initializeDatabase } from '@/core/database/appDatabase';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { i18n } from '@/locales/i18n';
import { useTranslation } from '@/locales/useTranslation';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { LanguageProvider, useLanguage } from './LanguageProvider';
import { getFormattingLocale, useLanguagePreferenceStore } from './languagePreference';

jest.mock('expo-localization', () => {
  // Defined inside the factory, because jest hoists the mock above the rest of the module.
  const locales = [{ languageTag: 'en-GB' }];
  return { getLocales: () => locales, useLocales: () => locales };
});

// The store is module state and outlives a test. With a preference left in it, the provider would
// skip its read of the database.
beforeEach(() => useLanguagePreferenceStore.setState({ preference: null }));
afterEach(resetDatabases);

const openFile = async () => {
  const database = await openDatabaseAsync(DATABASE_NAME);
  await initializeDatabase(database);
  return database;
};

function Greeting() {
  const { preference, language, formattingLocale, setPreference } = useLanguage();
  useTranslation();
  return (
    <Text onPress={() => void setPreference('ko')}>
      {`${preference} ${language} ${formattingLocale} ${i18n.language}`}
    </Text>
  );
}
const renderRoot = () =>
  render(
    <AppDatabaseProvider>
      <LanguageProvider>
        <Greeting />
      </LanguageProvider>
    </AppDatabaseProvider>,
  );

// 'fr' and 7 are no valid choices, so both fall back to 'system', which the device's en-GB turns
// into 'en'. 'ja' formats as plain 'ja', since the device locale is of another language.
test.each([
  ['ja', 'ja ja ja ja'],
  ['fr', 'system en en-GB en'],
  [7, 'system en en-GB en'],
])('stored %j shows "%s" from the first frame on', async (stored, text) => {
  await setLocalPreference(await openFile(), DEVICE_SCOPE, 'interface.language', stored);
  renderRoot();
  // The provider renders nothing before the preference is known. The pattern accepts either
  // language, so a first frame in the wrong one is found and fails the comparison.
  expect(await screen.findByText(/en|ja/)).toHaveTextContent(text);
});

test('a choice switches the texts at once, is stored, and reaches the other root without a read', async () => {
  const database = await openFile();
  renderRoot();
  fireEvent.press(await screen.findByText('system en en-GB en'));
  // Needs no waiting: `setPreference` applies the choice before it awaits the write.
  expect(screen.getByText('ko ko ko ko')).toBeTruthy();
  expect(getFormattingLocale()).toBe('ko');
  await waitFor(async () => expect(await getLocalPreference(database, DEVICE_SCOPE, 'interface.language')).toBe('ko'));

  // With the row gone, a read would end in 'system', so 'ko' can only come from the store.
  await database.execAsync('DELETE FROM local_preferences');
  renderRoot();
  await waitFor(() => expect(screen.getByText('ko ko ko ko')).toBeTruthy());
});
