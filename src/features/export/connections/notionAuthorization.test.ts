import { notifyAccountChanged } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import { RefusalError } from '@/core/client/refusal';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { buildNotionReturnUrl, completeNotionAuthorization, createNotionAuthorization } from './notionAuthorization';

const mockStore = new Map<string, string>();
jest.mock('@/platform/secureStore', () => ({
  deleteItemAsync: async (key: string) => void mockStore.delete(key),
  getItemAsync: async (key: string) => mockStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockStore.set(key, value),
}));
jest.mock('@/core/client/apiClient', () => ({ apiClient: { GET: jest.fn(), POST: jest.fn() } }));
jest.mock('@/core/client/queryClient', () => ({
  queryClient: new (jest.requireActual('@tanstack/react-query').QueryClient)(),
}));
jest.mock('@/core/runtimeConfig', () => ({ runtimeConfig: { appVariant: 'beta' } }));
jest.mock('expo-crypto', () => ({ getRandomBytes: (count: number) => new Uint8Array(count).fill(10) }));
jest.mock('expo-linking', () => ({ createURL: (path: string) => `ai.sonivex.beta:/${path}` }));

const { GET, POST } = jest.mocked(apiClient);
beforeEach(() => {
  mockStore.clear();
  jest.resetAllMocks();
  GET.mockResolvedValue({ data: { url: 'https://notion.example.com/authorize' } } as never);
  POST.mockResolvedValue({ data: { success: true } } as never);
});

test('a return completes once, and only for the latest attempt', async () => {
  const connections = getQueryKey('/api/user/connections');
  queryClient.setQueryData(connections, {});
  const { state } = await createNotionAuthorization();
  expect(state).toBe(`rn-beta:${'0a'.repeat(24)}`);
  const link = buildNotionReturnUrl('a+b &c', state);
  await completeNotionAuthorization(link);
  expect(POST).toHaveBeenCalledWith('/api/no-auth/connect/notion', { body: { code: 'a+b &c' } });
  expect(queryClient.getQueryData(connections)).toEqual({ notion: { hasAK: true } });
  await expect(completeNotionAuthorization(link)).rejects.toThrow('invalid-notion-callback');
});

test('a return that the service refused can be completed again', async () => {
  const { state } = await createNotionAuthorization();
  const link = buildNotionReturnUrl('code', state);
  POST.mockRejectedValueOnce(new RefusalError({ success: false }));
  const failure = await completeNotionAuthorization(link).catch((error: unknown) => error);
  expect(getUserFacingMessage(failure, 'Not connected')).toBe('Not connected');
  await expect(completeNotionAuthorization(link)).resolves.toBeUndefined();
});

test.each([
  ['another state', (link: string) => link.replace('0a0a', '0b0b')],
  ['a second state', (link: string) => `${link}&state=x`],
  ['no code', (link: string) => link.replace('code=code', 'code=')],
])('a link with %s is refused without a request', async (_, change) => {
  const { state } = await createNotionAuthorization();
  const link = change(buildNotionReturnUrl('code', state));
  await expect(completeNotionAuthorization(link)).rejects.toThrow('invalid-notion-callback');
  expect(POST).not.toHaveBeenCalled();
});

test('another account does not get the workspace, and a restored session keeps the attempt', async () => {
  const { state } = await createNotionAuthorization();
  notifyAccountChanged(null, 'mira');
  expect([...mockStore.values()]).toEqual([state]);
  notifyAccountChanged('mira', 'theo');
  expect(mockStore.size).toBe(0);
});

test('an attempt that cannot begin leaves no state', async () => {
  GET.mockRejectedValue(new Error('offline'));
  await expect(createNotionAuthorization()).rejects.toThrow('notion-authorization-failed');
  expect(mockStore.size).toBe(0);
});
