import { act, renderHook, waitFor } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';
import { notifyAccountChanged } from '@/core/accountChanges';
import { queryClient } from '@/core/client/queryClient';
import type { OpmlImport } from '@/core/client/records/imports';
import '@/locales/i18n';
import { useActiveOpmlImport } from './activeOpmlImport';
import { useOpmlDrafts } from './useOpmlDrafts';
import { useOpmlJobActions } from './useOpmlJobActions';
import { useOpmlRunner } from './useOpmlRunner';

type Request = { call: string; body?: object; answer: (data: unknown) => void };
const mockRequests: Request[] = [];
const mockAlert = jest.fn();

jest.mock('@/core/client/queryClient', () => ({
  queryClient: jest.requireActual('@/core/client/createQueryClient').createQueryClient(),
}));
jest.mock('@/core/client/apiClient', () => {
  const { getAccountScope } = jest.requireActual('@/core/accountChanges');
  const { readReply } = jest.requireActual('@/core/client/readReply');
  const send = (method: string) => (path: string, init?: { body?: object }) =>
    getAccountScope().wait(
      new Promise((resolve) => {
        const open = (reply: unknown) => readReply(method.toLowerCase(), path, reply);
        const answer = (reply: unknown) => resolve(Promise.resolve(reply).then(open));
        mockRequests.push({ answer, body: init?.body, call: `${method} ${path.replace(/^.*opml\/?/, '')}` });
      }),
    );
  const apiClient = { GET: send('GET'), POST: send('POST'), PUT: send('PUT') };
  const queryOptions = (method: string, path: string, init: object, options?: object) => ({
    queryFn: async () => ((await apiClient.GET(path)) as { data: unknown }).data,
    queryKey: [method, path, init],
    ...options,
  });
  return { api: { queryOptions }, apiClient };
});
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({
  useAlertDialog: () => mockAlert,
  useConfirmDialog: () => jest.fn(),
}));

const createJob = (change: Partial<OpmlImport> = {}) =>
  ({
    id: 'job',
    status: 'Ready',
    items: [1, 2].map((id) => ({ id, status: 'Valid', selected: true })),
    ...change,
  }) as OpmlImport;

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

/** The request that the app sends next. */
async function take(call: string): Promise<Request> {
  await waitFor(() => expect(mockRequests.map((request) => request.call)).toContain(call));
  const [request] = mockRequests.splice(
    mockRequests.findIndex((other) => other.call === call),
    1,
  );
  return request!;
}
const answer = (request: Request, data: unknown) => act(async () => request.answer(data));

async function openReview() {
  const { result } = renderHook(
    () => {
      const { data, refetch } = useActiveOpmlImport();
      const drafts = useOpmlDrafts();
      return { actions: useOpmlJobActions(createJob(), useOpmlRunner(), drafts), data, drafts, refetch };
    },
    { wrapper },
  );
  await answer(await take('GET active'), createJob());
  await waitFor(() => expect(result.current.data).toBeDefined());
  return result;
}

afterEach(() => {
  queryClient.clear();
  mockRequests.length = 0;
});

test('changes made during a save are saved too before the import starts', async () => {
  const review = await openReview();
  act(() => review.current.drafts.edit('job', [{ id: 1, selected: false }]));
  act(() => void review.current.actions.importSelected());
  const firstSave = await take('PUT {id}/items');
  expect(firstSave.body).toEqual({ updates: [{ id: 1, selected: false }] });

  act(() => review.current.drafts.edit('job', [{ id: 2, selected: false }]));
  const [one, two] = createJob().items;
  await answer(firstSave, createJob({ items: [{ ...one!, selected: false }, two!] }));
  const secondSave = await take('PUT {id}/items');
  expect(secondSave.body).toEqual({ updates: [{ id: 2, selected: false }] });
  expect(mockRequests.map(({ call }) => call)).not.toContain('POST {id}/confirm');

  await answer(secondSave, createJob({ items: createJob().items.map((item) => ({ ...item, selected: false })) }));
  await answer(await take('POST {id}/confirm'), createJob({ status: 'Completed' }));
  await waitFor(() => expect(review.current.data?.status).toBe('Completed'));
});

test('a read that is answered late does not bring old values back', async () => {
  const review = await openReview();
  act(() => void review.current.refetch());
  const lateRead = await take('GET active');
  act(() => void review.current.actions.finish());
  await answer(await take('POST {id}/finish'), createJob({ status: 'Completed' }));
  await answer(lateRead, createJob());
  await waitFor(() => expect(review.current.data?.status).toBe('Completed'));
});

test('a refusal in an ordinary reply is told, and takes nothing from the screen', async () => {
  const review = await openReview();
  act(() => void review.current.actions.finish());
  await answer(await take('POST {id}/finish'), { success: false, errorCode: 'not-now' });
  expect(mockAlert).toHaveBeenCalledWith({ title: 'Unable to update the OPML import. Try again.' });
  expect(review.current.data).toMatchObject(createJob());
  mockAlert.mockClear();
});

test('a reply for the account before is dropped', async () => {
  const review = await openReview();
  act(() => void review.current.actions.finish());
  const finish = await take('POST {id}/finish');
  notifyAccountChanged('mira', 'theo');
  await answer(finish, createJob({ status: 'Completed' }));
  expect(review.current.data?.status).toBe('Ready');
  expect(mockAlert).not.toHaveBeenCalled();
});
