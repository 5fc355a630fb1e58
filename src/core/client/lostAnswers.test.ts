/*
 * Tests what a write reports when its answer is lost, which leaves open whether the service
 * carried it out. `sendChange`, `sendDeletion` and `sendOnce` settle this by looking at the
 * service afterwards, and don't send twice. `createMaker` is tried over several calls, since an
 * attempt that stays unsettled affects the next one. Throughout, `lost` stands for the open case
 * and `refused` for a clear no.
 */
import { notifyAccountChanged } from '../accountChanges';
import { ScopeEndedError } from '../scope';
import { ApiError } from './apiError';
import { createMaker, sendChange, sendDeletion, sendOnce } from './lostAnswers';
import { RefusalError } from './refusal';

const lost = new TypeError('Network request failed');
const refused = new RefusalError({ success: false });

// Only a lost answer may be turned into success by looking. A refusal and the end of the account
// fail even where the look would say true.
test.each([
  ['an answer', null, false, 'done'],
  ['a lost answer, and it is done', lost, true, 'done'],
  ['a lost answer, and it is not done', lost, false, 'failed'],
  ['a lost answer, and nobody can tell', lost, null, 'failed'],
  ['a refusal, though it is as it was wanted', refused, true, 'failed'],
  ['another account', new ScopeEndedError(), true, 'failed'],
])('a change with %s', async (_, error, isDone, end) => {
  const send = jest.fn(async () => {
    if (error) throw error;
  });
  // Null makes the look itself fail, as it would without network; false passes through as a real
  // "not done".
  const look = async () => isDone ?? Promise.reject(lost);
  expect(
    await sendChange(send, look).then(
      () => 'done',
      () => 'failed',
    ),
  ).toBe(end);
  expect(send).toHaveBeenCalledTimes(1);
});

const answerWith = (status: number) =>
  new ApiError({ status, rawBody: '', headers: new Headers(), method: 'GET', url: '', schemaPath: null });

// Here a refusal can still end well: if the record is gone (null or a 404), the deletion has what
// it wanted. A 401 says nothing about the record, so the refusal stands.
test.each([
  ['that was refused, of a record that is there', refused, { id: 1 }, 'failed'],
  ['that was refused, of a record that has gone', refused, null, 'done'],
  ['that was refused, of a record that is unknown', refused, answerWith(404), 'done'],
  ['that was refused, of a record that may not be read', refused, answerWith(401), 'failed'],
  ['whose answer was lost, of a record that has gone', lost, null, 'done'],
  ['whose answer was lost, without network', lost, lost, 'failed'],
])('a deletion %s', async (_, error, record, end) => {
  // An error in the table makes the read fail; anything else is its data.
  const read = async () => ({ data: record instanceof Error ? await Promise.reject(record) : record });
  const deletion = sendDeletion(() => Promise.reject(error), read);
  expect(await deletion.then(() => 'done', () => 'failed')).toBe(end); // prettier-ignore
});

test('what was begun for one account asks nothing for the next one', async () => {
  notifyAccountChanged(null, 'mira');
  const look = jest.fn(async () => true);
  const change = sendChange(async () => {
    // The account changes while the request is under way, so the lost answer arrives under theo.
    // Looking then would ask about mira's change in his name.
    notifyAccountChanged('mira', 'theo');
    throw lost;
  }, look);
  await expect(change).rejects.toThrow(ScopeEndedError);
  expect(look).not.toHaveBeenCalled();
});

type List = { id: number; name: string };

test.each([
  ['a lost answer, and it has arrived', lost, 'found', 'found'],
  ['a lost answer, and it has not arrived', lost, undefined, lost],
  ['a refusal, though something like it is there', refused, 'found', refused],
])('a send with %s', async (_, error, found, end) => {
  const send = jest.fn(() => Promise.reject<string>(error));
  // A rejection is turned into a value, so one comparison covers both the found result and the
  // very error that was thrown.
  expect(await sendOnce(send, async () => found).catch((thrown: unknown) => thrown)).toBe(end);
  expect(send).toHaveBeenCalledTimes(1);
});

/** A service with one list, whose connection the test bends. */
function startService() {
  const service = {
    lists: [{ id: 1, name: 'Tides' }] as List[],
    /** What the app has read of them. */
    held: [{ id: 1, name: 'Tides' }] as List[],
    /** What becomes of the next requests: "made" loses only the answer. */
    fate: 'fine' as 'fine' | 'made' | 'not made' | 'refused',
    canRead: true,
    sent: 0,
  };
  // The order decides what each fate means: every request is counted, "refused" and "not made"
  // stop before the list is stored, and "made" fails after it.
  const send = async (name: string): Promise<number> => {
    service.sent++;
    if (service.fate === 'refused') throw refused;
    if (service.fate === 'not made') throw lost;
    const id = service.lists.length + 1;
    service.lists.push({ id, name });
    if (service.fate === 'made') throw lost;
    return id;
  };
  const make = createMaker({
    send,
    getHeld: () => service.held,
    // Copies the array, so lists added later don't appear in an earlier reading. The rows stay
    // shared, which lets `revise` rename them in the service.
    read: async () => (service.canRead ? [...service.lists] : Promise.reject(lost)),
    getId: ({ id }: List) => id,
    isOf: (list, name) => list.name === name,
    toMade: ({ id }) => id,
    revise: async (list, name) => {
      list.name = name;
      return list.id;
    },
  });
  return { make, service };
}

test('a list whose answer was lost is found, and an older one of the same name is not taken for it', async () => {
  const { make, service } = startService();
  service.fate = 'made';
  // The service now has lists 1 and 2, both called "Tides". List 1 was already held, so 2 must be
  // the new one.
  expect(await make('Tides')).toBe(2);
  // With both lists held, the next reading shows nothing new, so the lost request counts as not
  // made and its error is passed on.
  service.held = [...service.lists];
  service.fate = 'not made';
  await expect(make('Tides')).rejects.toBe(lost);
  service.fate = 'fine';
  expect(await make('Tides')).toBe(3);
  expect(service.lists.map(({ name }) => name)).toEqual(['Tides', 'Tides', 'Tides']);
});

test('a connection that comes back later makes no second list, and the later name counts', async () => {
  const { make, service } = startService();
  // The same array that `send` adds to, so it shows the service's final state.
  const readOnce = service.lists;
  service.fate = 'made';
  service.canRead = false;
  await expect(make('Harbour')).rejects.toBe(lost);
  await expect(make('Harbour at night')).rejects.toBe(lost); // nothing can tell, so nothing is sent
  expect(service.sent).toBe(1);

  service.canRead = true;
  service.fate = 'fine';
  // List 2 from the first attempt is found and renamed. Another send would have returned 3.
  expect(await make('Harbour at night')).toBe(2);
  expect(readOnce).toEqual([
    { id: 1, name: 'Tides' },
    { id: 2, name: 'Harbour at night' },
  ]);
});

test('a refusal is told at once', async () => {
  const { make, service } = startService();
  service.fate = 'refused';
  await expect(make('Harbour')).rejects.toBe(refused);
  service.fate = 'fine';
  // The refused request stored nothing and leaves nothing to settle, so this call sends afresh and
  // gets id 2.
  expect(await make('Harbour')).toBe(2);
});
