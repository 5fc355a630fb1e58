import { act, renderHook } from '@testing-library/react-native';
import { readReply } from '@/core/client/readReply';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import '@/locales/i18n';
import { defaultEpisodeServiceExportOptions } from '../options/exportOptions';
import { useProcessExport } from './useProcessExport';

const mockAlert = jest.fn();
const mockConfirm = jest.fn(async () => false);
let mockIds = 0;
jest.mock('expo-crypto', () => ({ randomUUID: () => `id-${++mockIds}` }));
jest.mock('@/core/client/apiClient', () => ({ apiClient: { POST: jest.fn() } }));
jest.mock('@/core/language/LanguageProvider', () => ({ useFormattingLocale: () => 'en-GB' }));
jest.mock('@/core/preferences/devicePreference', () => ({
  createDevicePreference: jest.fn(),
  createReadyDevicePreference: jest.fn(),
}));
jest.mock('@/features/processing/useEpisodeProcessingRequest', () => ({ useEpisodeProcessingRequest: () => ({}) }));
jest.mock('@/features/push/useProcessingPushPrompt', () => ({ useProcessingPushPrompt: () => jest.fn() }));
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({
  useAlertDialog: () => mockAlert,
  useConfirmDialog: () => mockConfirm,
}));
jest.mock('@/ui/toast/ToastProvider', () => ({ useToast: () => jest.fn() }));

const POST = jest.mocked(apiClient.POST);
const failWith = (status: number, rawBody: string) =>
  new ApiError({ status, rawBody, headers: new Headers(), method: 'POST', url: '', schemaPath: null });

test('an export is never scheduled twice: only a refusal makes a new attempt of the next press', async () => {
  const dismiss = jest.fn();
  const { result } = renderHook(() =>
    useProcessExport({
      actionLabel: 'Export when ready',
      options: defaultEpisodeServiceExportOptions,
      request: { episodeId: 'ep-1', linkType: null, mode: 'when-ready', title: 'Tides' },
      sheet: { dismiss } as never,
    }),
  );
  /** Gives the ids of the requests that went out, and what the listener was told last. */
  const press = async (...answers: unknown[]) => {
    POST.mockClear();
    for (const answer of answers)
      if (answer instanceof Error) POST.mockRejectedValueOnce(answer);
      else POST.mockImplementationOnce(async (path: string) => readReply('post', path, answer) as never);
    await act(async () => result.current.submit());
    const requests = POST.mock.calls as unknown as [string, { body: { input: { requestId: string } } }][];
    return [...requests.map(([, { body }]) => body.input.requestId), mockAlert.mock.lastCall?.[0].description];
  };

  const lost = new TypeError('Network request failed');
  expect(await press(lost, lost)).toEqual(['id-1', 'id-1', 'Could not schedule the export.']);
  expect(await press(failWith(409, ' Still being sent. '))).toEqual(['id-1', 'Still being sent.']);
  const refusal = { success: false, errorCode: 'processing-rate-limited' };
  const tooMany = 'Too many processing requests were started recently. Try again later.';
  expect(await press(lost, failWith(429, JSON.stringify(refusal)))).toEqual(['id-1', 'id-1', tooMany]);
  expect(await press({ success: true, result: {} })).toEqual([
    'id-2',
    'The episode is unavailable. Processing was not started.',
  ]);
  expect(mockConfirm).not.toHaveBeenCalled();
  await press(lost, { success: true, result: { task: { id: 5, kind: 'episode', target: 'notion' }, reused: true } });
  expect(mockConfirm).toHaveBeenCalledWith(expect.objectContaining({ title: 'An automatic export already exists' }));
  expect(dismiss).toHaveBeenCalledTimes(1);
});
