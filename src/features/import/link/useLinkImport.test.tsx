import { act, renderHook } from '@testing-library/react-native';
import { getAccountScope, notifyAccountChanged } from '@/core/accountChanges';
import { readReply } from '@/core/client/readReply';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import '@/locales/i18n';
import { useLinkImport } from './useLinkImport';

const mockAlert = jest.fn();
const mockReplace = jest.fn();
const mockIsFocused = jest.fn(() => true);
const mockReadAgain = jest.fn(async () => {});
jest.mock('@/core/client/apiClient', () => ({ apiClient: { POST: jest.fn() } }));
jest.mock('@/core/client/queryClient', () => ({ queryClient: { invalidateQueries: () => mockReadAgain() } }));
jest.mock('@/navigation/contentNavigation', () => ({
  useContentNavigation: () => ({ returnToContent: () => false }),
}));
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({ useAlertDialog: () => mockAlert }));
jest.mock('expo-router', () => ({
  useNavigation: () => ({ isFocused: mockIsFocused }),
  useRouter: () => ({ replace: mockReplace }),
}));
const POST = jest.mocked(apiClient.POST);
beforeEach(() => jest.clearAllMocks());

const result = { type: 'podcast', seq: 101, title: 'Tides', notices: [] };

/** Imports a link that gets this answer. Gives the notice that the listener sees. */
async function importWith(answer: unknown, meanwhile = () => {}) {
  const reply = async () => {
    meanwhile();
    if (answer instanceof Error) throw answer;
    return readReply('post', '/api/podcasts/import', answer) as never;
  };
  POST.mockImplementationOnce(() => getAccountScope().wait(reply()));
  const hook = renderHook(useLinkImport);
  await act(async () => hook.result.current.importLink('https://example.com', true));
  const { title, description } = mockAlert.mock.lastCall?.[0] ?? {};
  return title && `${title}: ${description}`;
}

const refused = new ApiError({
  status: 404,
  rawBody: '{"success":false,"errorCode":"not-found"}',
  headers: new Headers(),
  method: 'POST',
  url: '',
  schemaPath: null,
});

test.each([
  ['a known refusal', { success: false, errorCode: 'private-content' }, 'Private episodes cannot be imported.'],
  ['a new refusal', { success: false, errorCode: 'new-code', errorMessage: 'Closed today.' }, 'Closed today.'],
  ['a refusal without a reason', { success: false }, 'Sonivex could not import this link.'],
  ['no result', { success: true }, 'Sonivex could not import this link.'],
  ['a status outside 2xx', refused, 'Sonivex could not import this link.'],
  ['no network', new TypeError('Network request failed'), 'Sonivex could not import this link.'],
])('%s is told as a failure', async (_, answer, text) => {
  expect(await importWith(answer)).toBe(`Import failed: ${text}`);
  expect(mockReplace).not.toHaveBeenCalled();
  // Without an answer, the podcast may be in the library all the same.
  expect(mockReadAgain.mock.calls.length > 0).toBe(answer instanceof TypeError);
});

test('what was imported opens, with the remarks of the service', async () => {
  const notices = [
    { code: 'force-private', message: 'Not used' },
    { code: 'new-code', message: 'Two episodes are missing.' },
  ];
  expect(await importWith({ success: true, result: { ...result, type: 'episode', notices } })).toBe(
    'Import complete: Tides\n\nThis was imported as private because it is marked as non-public in the RSS feed.\n\nTwo episodes are missing.',
  );
  expect(mockReplace.mock.calls).toEqual([['/episodes/101']]);
});

test('another page stays in front, and another account hears nothing', async () => {
  mockIsFocused.mockReturnValueOnce(false);
  expect(await importWith({ success: true, result })).toBe('Import complete: Tides');
  mockAlert.mockClear();
  const changeAccount = () => notifyAccountChanged('mira', 'theo');
  expect(await importWith({ success: true, result }, changeAccount)).toBeUndefined();
  expect(await importWith(refused, changeAccount)).toBeUndefined();
  expect(mockReplace).not.toHaveBeenCalled();
});
