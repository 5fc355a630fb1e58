import { ScopeEndedError } from '../scope';
import { createMaker, sendChange, sendOnce } from './lostAnswers';
import { RefusalError } from './refusal';

const lost = new TypeError('Network request failed');
const refused = new RefusalError({ success: false });

test.each([
  ['an answer', null, false, 'done'],
  ['a lost answer, and it is done', lost, true, 'done'],
  ['a lost answer, and it is not done', lost, false, 'failed'],
  ['a lost answer, and nobody can tell', lost, null, 'failed'],
  ['a second deletion that is refused', refused, true, 'done'],
  ['another account', new ScopeEndedError(), true, 'failed'],
])('a change with %s', async (_, error, isDone, end) => {
  const send = jest.fn(async () => {
    if (error) throw error;
  });
  const look = async () => isDone ?? Promise.reject(lost);
  expect(
    await sendChange(send, look).then(
      () => 'done',
      () => 'failed',
    ),
  ).toBe(end);
  expect(send).toHaveBeenCalledTimes(1);
});

type List = { id: number; name: string };

test.each([
  ['a lost answer, and it has arrived', lost, 'found', 'found'],
  ['a lost answer, and it has not arrived', lost, undefined, lost],
  ['a refusal, though something like it is there', refused, 'found', refused],
])('a send with %s', async (_, error, found, end) => {
  const send = jest.fn(() => Promise.reject<string>(error));
  expect(await sendOnce(send, async () => found).catch((thrown: unknown) => thrown)).toBe(end);
  expect(send).toHaveBeenCalledTimes(1);
});

/** A service with one list, whose connection the test bends. */
function startService() {
  const service = {
    lists: [{ id: 1, name: 'Tides' }] as List[],
    /** What becomes of the next requests: "made" loses only the answer. */
    fate: 'fine' as 'fine' | 'made' | 'not made' | 'refused',
    canRead: true,
    sent: 0,
  };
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
  expect(await make('Tides')).toBe(2);
  service.fate = 'not made';
  await expect(make('Tides')).rejects.toBe(lost);
  service.fate = 'fine';
  expect(await make('Tides')).toBe(3);
  expect(service.lists.map(({ name }) => name)).toEqual(['Tides', 'Tides', 'Tides']);
});

test('a connection that comes back later makes no second list, and the later name counts', async () => {
  const { make, service } = startService();
  const readOnce = service.lists;
  service.fate = 'made';
  const first = make('Harbour').catch(() => 'failed');
  await Promise.resolve();
  service.canRead = false;
  expect(await first).toBe('failed');
  await expect(make('Harbour at night')).rejects.toBe(lost); // nothing can tell, so nothing is sent
  expect(service.sent).toBe(1);

  service.canRead = true;
  service.fate = 'fine';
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
  expect(await make('Harbour')).toBe(2);
});
