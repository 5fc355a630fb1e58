/*
 * Tests reads that an act waits for: they give the data, give up after a time limit, or end with
 * the account. Fake timers let the limits pass at once, and the client is cleared after each test
 * so that the reused ['slow'] key starts empty.
 */
import { QueryObserver } from '@tanstack/react-query';
import { notifyAccountChanged } from '../accountChanges';
import { ScopeEndedError } from '../scope';
import { queryClient } from './queryClient';
import { readAgain } from './queryKeys';
import { readForAct } from './readForAct';

// A real client, but without the network and app state listeners that the actual module sets up.
jest.mock('./queryClient', () => ({
  queryClient: jest.requireActual<typeof import('./createQueryClient')>('./createQueryClient').createQueryClient(),
}));

const hanging = {
  queryKey: ['slow'],
  // Taking `signal` from the argument matters even unused: the library then cancels the read when
  // its last observer leaves.
  queryFn: ({ signal: _ }: { signal: AbortSignal }) => new Promise<string>(() => {}),
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('an act gets what was read, and begins without what cannot be read in time', async () => {
  expect(await readForAct({ queryKey: ['known'], queryFn: async () => 'known' })).toBe('known');
  const known = readForAct(hanging);
  await jest.advanceTimersByTimeAsync(5000);
  expect(await known).toBeUndefined();
});

test('a page that closes does not end a read that an act waits for', async () => {
  let answer!: (text: string) => void;
  const read = {
    queryKey: ['sheet'],
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      new Promise<string>((resolve, reject) => {
        answer = resolve;
        signal.addEventListener('abort', () => reject(new Error('Aborted')));
      }),
  };
  const closeSheet = new QueryObserver(queryClient, read).subscribe(() => {});
  const known = readForAct(read);
  // The sheet's observer goes first. If the act did not hold the read itself, the signal would
  // abort it here.
  closeSheet();
  answer('records');
  expect(await known).toBe('records');
});

test('an act ends with its account', async () => {
  notifyAccountChanged(null, 'mira');
  const known = readForAct(hanging);
  notifyAccountChanged('mira', 'theo');
  await expect(known).rejects.toThrow(ScopeEndedError);
});

test('a write that was taken is not kept busy by the reads that show it', async () => {
  // Invalidation refetches only observed queries, so without this observer `readAgain` would
  // finish at once and prove nothing.
  const stop = new QueryObserver(queryClient, hanging).subscribe(() => {});
  const shown = readAgain(queryClient, ['slow']);
  await jest.advanceTimersByTimeAsync(3000);
  await shown;
  stop();
});
