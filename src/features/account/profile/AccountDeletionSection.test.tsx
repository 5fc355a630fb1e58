import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getAccountScope, notifyAccountChanged } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import { renderInApp } from '../../../../test/renderInApp';
import { AccountDeletionSection } from './AccountDeletionSection';

const mockForgetSession = jest.fn(async () => {});
const mockAlert = jest.fn();
jest.mock('@/core/client/apiClient', () => ({ apiClient: { DELETE: jest.fn(), GET: jest.fn() } }));
jest.mock('@/core/session/AuthProvider', () => ({
  useAuth: () => ({ forgetSession: mockForgetSession, user: { email: 'theo@example.com' } }),
}));
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({
  ...jest.requireActual('@/ui/dialogs/ConfirmDialogProvider'),
  useAlertDialog: () => mockAlert,
  useConfirmDialog: () => async () => true,
}));
beforeEach(() => jest.clearAllMocks());

async function deleteAccount(answer: () => Promise<unknown>) {
  jest.mocked(apiClient.DELETE).mockImplementationOnce((() => getAccountScope().wait(answer())) as never);
  await renderInApp(<AccountDeletionSection />);
  fireEvent.press(screen.getByText('Delete account'));
  fireEvent.changeText(screen.getByLabelText('Re-enter your email'), 'theo@example.com');
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Delete account' })));
}

test('a deleted account is signed out', async () => {
  await deleteAccount(async () => ({ data: null }));
  expect(mockForgetSession).toHaveBeenCalledTimes(1);
});

const refuse = (status: number) => async () => {
  throw new ApiError({ status, rawBody: '', headers: new Headers(), method: 'GET', url: '', schemaPath: null });
};

test.each([
  ['refused', refuse(401), refuse(401), 0, ['Sonivex could not delete this account.']],
  ['done, but its answer is lost', () => Promise.reject(new TypeError('lost')), refuse(404), 1, []],
])('a deletion that is %s', async (_, answer, readProfile, signOuts, alerts) => {
  jest.mocked(apiClient.GET).mockImplementation(readProfile as never);
  await deleteAccount(answer);
  await waitFor(() => {
    expect(mockForgetSession).toHaveBeenCalledTimes(signOuts);
    expect(mockAlert.mock.calls.map(([{ title }]) => title)).toEqual(alerts);
  });
});

test.each([
  ['done', async () => ({ data: null })],
  ['refused', async () => ({ data: { success: false } })],
])('a deletion that is %s after another account has signed in does not concern it', async (_, answer) => {
  await deleteAccount(async () => {
    notifyAccountChanged('theo', 'mira');
    return answer();
  });
  expect(mockForgetSession).not.toHaveBeenCalled();
  expect(mockAlert).not.toHaveBeenCalled();
});
