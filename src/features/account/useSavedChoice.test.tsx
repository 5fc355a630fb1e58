import { act, renderHook } from '@testing-library/react-native';
import { notifyAccountChanged } from '@/core/accountChanges';
import '@/locales/i18n';
import { useSavedChoice } from './useSavedChoice';

const mockAlert = jest.fn();
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({ useAlertDialog: () => mockAlert }));

test('of several quick choices the last is saved last, and those between are not sent', async () => {
  const requests: { value: string; answer: () => void; refuse: () => void }[] = [];
  const save = (value: string) =>
    new Promise<void>((answer, refuse) => void requests.push({ answer, refuse: () => refuse(new Error('No')), value }));
  const { result } = renderHook(() => useSavedChoice<string>('All', save));
  for (const value of ['English', 'Korean', 'Japanese']) await act(async () => void result.current.choose(value));
  expect([requests.map(({ value }) => value), result.current.value]).toEqual([['English'], 'Japanese']);

  await act(async () => requests[0]!.answer());
  expect([requests.map(({ value }) => value), result.current.value]).toEqual([['English', 'Japanese'], 'Japanese']);

  await act(async () => requests[1]!.refuse());
  expect([result.current, mockAlert.mock.calls.length]).toMatchObject([{ isSaving: false, value: 'All' }, 1]);
});

test('a choice that waits is not saved for the next account', async () => {
  let answer = () => {};
  const save = jest.fn((_: string) => new Promise<void>((resolve) => void (answer = resolve)));
  const { result } = renderHook(() => useSavedChoice<string>('All', save));
  for (const value of ['English', 'Korean']) await act(async () => void result.current.choose(value));
  notifyAccountChanged('mira', 'theo');
  await act(async () => answer());
  expect(save.mock.calls).toEqual([['English']]);
  expect(result.current.isSaving).toBe(false);
});
