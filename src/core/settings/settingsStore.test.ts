/*
 * Drives a settings store through fake sources whose network requests stay pending until a test
 * answers them, so that replies can come late, out of order or not at all. Loads and saves are
 * collected in arrays, in the order in which the store asked for them. The device's reads and
 * writes settle by themselves, and fake timers stand in for the wait before defaults. Results are
 * read from the store's state, with pending changes laid over the stored values.
 */
import { ApiError } from '@/core/client/apiError';
import type { AccountSettings as WireSettings, ConfigReply } from '@/core/client/records/account';
import { createSettingsStore, type SettingsStore } from './settingsStore';

/**
 * The double cast lets a test send values of the wrong type or leave settings out.
 */
const reply = (settings: object, platform: object = {}) => ({ user: { settings }, platform }) as unknown as ConfigReply;
const refusal = new ApiError({
  status: 500,
  rawBody: '',
  headers: new Headers(),
  method: 'PUT',
  url: 'https://service.test/api/user/config',
  schemaPath: '/api/user/config',
});

/** The service in these tests: each request waits until the test answers it. */
function openStore(userId: string | null = 'ann', localCopy: unknown = null, firstPage: unknown = null) {
  const loads: { answer: (reply: ConfigReply) => void; fail: () => void }[] = [];
  const saves: { sent: WireSettings; take: () => void; refuse: (error?: Error) => void }[] = [];
  const copies: boolean[] = [];
  const firstPages: WireSettings[] = [];
  const store = createSettingsStore(userId, {
    // The abort signal is ignored here, so a test can still answer a load that the store has given
    // up. The store itself has to drop that reply.
    fetchConfig: () =>
      new Promise((answer, reject) => loads.push({ answer, fail: () => reject(new Error('Network request failed')) })),
    // A first save of a setting reaches this before `save` returns, so tests can use `saves[0]`
    // without waiting.
    sendSetting: (sent) =>
      new Promise<void>((take, reject) => saves.push({ sent, take, refuse: (error = refusal) => reject(error) })),
    readLocalCopy: async () => localCopy,
    writeLocalCopy: async (copy) => void copies.push(copy),
    readFirstPage: async () => {
      // An Error as the first page makes the read reject, like a database that fails.
      if (firstPage instanceof Error) throw firstPage;
      return firstPage;
    },
    writeFirstPage: async (settings) => void firstPages.push(settings),
  });
  store.load();
  return { store, loads, saves, copies, firstPages };
}

/**
 * Advancing by zero lets waiting promise callbacks run without coming nearer to the five-second
 * limit.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);
/**
 * Null means that neither a reply nor defaults are stored yet, even if a first page or a change
 * exists.
 */
const shown = (store: SettingsStore) => {
  const { stored, changes } = store.state.getState();
  const changed = Object.entries(changes).map(([name, change]) => [name, change.value]);
  return stored && { ...stored.account, ...stored.platform, ...Object.fromEntries(changed), synced: stored.fromServer };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [{ 't/ad': 'Chinese', 't/to': true, hp: 'Library', 'pb/ka': true }, ['Chinese', true, 'Library', true]],
  [{ 't/ad': 'Klingon', 't/to': 'true', hp: 'library', 'pb/ka': 1 }, ['Disabled', false, 'Trending', false]],
  [{}, ['Disabled', false, 'Trending', false]],
])('%j reads as %j', async (settings, [autoTranslation, translationOnly, homePage, keepAwake]) => {
  // In the second row each value is a near miss, such as 'true' for true or 'library' for
  // 'Library', and is read as its default.
  const { store, loads } = openStore();
  loads[0]!.answer(reply(settings));
  await settle();
  expect(shown(store)).toMatchObject({ autoTranslation, translationOnly, homePage, keepAwake, synced: true });
});

test('after five seconds defaults and the device’s copy show, and a late reply replaces them', async () => {
  const { store, loads } = openStore('ann', true);
  // The timer starts with the load, so at 4999 ms nothing is stored and the next millisecond
  // brings the defaults.
  await jest.advanceTimersByTimeAsync(4999);
  expect(shown(store)).toBeNull();
  await jest.advanceTimersByTimeAsync(1);
  expect(shown(store)).toMatchObject({ translationOnly: true, homePage: 'Trending', synced: false });

  // Falling back does not abort the request, which is why this reply still counts.
  loads[0]!.answer(reply({ hp: 'Library' }, { disableYouTubeTranscribe: true }));
  await settle();
  expect(shown(store)).toMatchObject({ homePage: 'Library', disableYouTubeTranscribe: true, synced: true });
});

// The second case has no `user`, so reading the reply throws and ends in the same fallback as a
// failed request.
test.each([
  ['a request that fails', (load: { fail: () => void }) => load.fail()],
  ['an answer without settings', (load: { answer: (reply: never) => void }) => load.answer({ platform: {} } as never)],
])('%s shows defaults at once, and a later failure keeps the values of the service', async (_, spoil) => {
  const { store, loads } = openStore(null);
  spoil(loads[0]!);
  await settle();
  expect(shown(store)).toMatchObject({ translationOnly: false, synced: false });

  store.load();
  loads[1]!.answer(reply({ hp: 'Library' }));
  await settle();
  // The fallback returns early once something is stored, so this failure leaves 'Library' in
  // place.
  store.load();
  spoil(loads[2]!);
  await settle();
  expect(shown(store)).toMatchObject({ homePage: 'Library', synced: true });
});

test('the app begins with the tab and sections of its last start, also without the service', async () => {
  const { store, loads } = openStore('ann', null, { hp: 'Library', 'td/ss': ['latest'] });
  await settle();
  // The first page is known before anything is stored, so the two are checked separately.
  expect(shown(store)).toBeNull();
  expect(store.state.getState().firstPage).toMatchObject({ homePage: 'Library' });
  loads[0]!.fail();
  await settle();
  expect(shown(store)).toMatchObject({ homePage: 'Library', synced: false });
  // The stored list names only 'latest', which therefore leads; the other sections are added after
  // it.
  expect(shown(store)!.homeSections[0]).toEqual({ id: 'latest', enabled: true });
});

test.each([
  ['has none', null],
  ['cannot tell it', new Error('database is locked')],
])('the start goes on without a first page if the device %s', async (_, stored) => {
  const { store } = openStore('ann', null, stored);
  // Undefined means not read yet, null means read without a result. Both cases must end in null,
  // or the app would go on waiting.
  expect(store.state.getState().firstPage).toBeUndefined();
  await settle();
  expect(store.state.getState().firstPage).toBeNull();
});

test('the next start begins with what the service told or took last', async () => {
  const { store, loads, saves, firstPages } = openStore();
  loads[0]!.answer(reply({ hp: 'Library' }));
  await settle();
  void store.save('homePage', 'Trending');
  saves[0]!.take();
  await settle();
  // The load writes the first entry, the accepted save the second.
  expect(firstPages.map(({ hp }) => hp)).toEqual(['Library', 'Trending']);
});

async function openLoadedStore() {
  const opened = openStore();
  opened.loads[0]!.answer(reply({ 't/ad': 'Korean' }));
  await settle();
  return opened;
}

test('a change shows at once and goes back, with a reason, when the service refuses it', async () => {
  const { store, saves } = await openLoadedStore();
  const saving = store.save('keepAwake', true);
  expect(shown(store)).toMatchObject({ keepAwake: true });
  expect(saves[0]!.sent).toEqual({ 'pb/ka': true });
  saves[0]!.refuse();
  await expect(saving).rejects.toThrow('Could not update playback preference');
  // Removing the pending change uncovers the stored value, which a refused save never touched.
  expect(shown(store)).toMatchObject({ keepAwake: false });
});

test.each(['take', 'refuse'] as const)('the service hears the last of some quick changes last (%s)', async (end) => {
  const { store, saves } = await openLoadedStore();
  const changes = (['French', 'Hindi', 'German'] as const).map((language) => store.save('autoTranslation', language));
  const results = Promise.allSettled(changes);
  // Only French is sent; Hindi and German wait for the request before them. When it ends, Hindi is
  // no longer the latest change and is skipped, so German goes out next.
  expect(saves).toHaveLength(1);
  saves[0]![end]();
  await settle();
  expect(saves.map(({ sent }) => sent)).toEqual([{ 't/ad': 'French' }, { 't/ad': 'German' }]);
  expect(shown(store)).toMatchObject({ autoTranslation: 'German' });
  saves[1]!.take();
  // Hindi's promise is fulfilled although nothing was sent for it. Only French depends on how the
  // first request ended.
  expect((await results).map(({ status }) => status === 'fulfilled')).toEqual([end === 'take', true, true]);
  expect(shown(store)).toMatchObject({ autoTranslation: 'German' });
});

test('a reload with an older reply doesn’t undo a change', async () => {
  const { store, loads, saves, copies } = await openLoadedStore();
  store.load();
  const saving = store.save('translationOnly', true);
  // This reply does replace the stored values, but the pending change lies over them until the
  // save is taken.
  loads[1]!.answer(reply({ 't/to': false }));
  await settle();
  expect(shown(store)).toMatchObject({ translationOnly: true });
  saves[0]!.take();
  await saving;
  expect(shown(store)).toMatchObject({ translationOnly: true });
  expect(copies.at(-1)).toBe(true);
});

test('a load that began before a change was taken starts again, unless the account has gone', async () => {
  const { store, loads, saves } = await openLoadedStore();
  store.load();
  const saving = store.save('keepAwake', true);
  saves[0]!.take();
  await saving;
  // Taking the save during a load has started a third one and aborted this one, so its older value
  // is ignored.
  loads[1]!.answer(reply({ 'pb/ka': false }));
  await settle();
  expect(shown(store)).toMatchObject({ keepAwake: true });

  const savingLast = store.save('homePage', 'Library');
  store.close();
  saves[1]!.take();
  await savingLast;
  // The third load is still running when the last save is taken, but a closed store does not start
  // a fourth.
  expect(loads).toHaveLength(3);
});

test('defaults can’t be changed, nor settings while nobody is signed in', async () => {
  // Each round meets a different guard: 'ann' has only defaults after a failed load, while null
  // has the service's values but no account.
  for (const userId of ['ann', null]) {
    const { store, loads, saves } = openStore(userId);
    if (userId) loads[0]!.fail();
    else loads[0]!.answer(reply({}));
    await settle();
    await store.save('homePage', 'Library');
    expect(saves).toHaveLength(0);
    expect(shown(store)).toMatchObject({ homePage: 'Trending' });
  }
});

test('after a change of account late results are ignored, and a failed save throws nothing', async () => {
  const { store, loads, saves } = await openLoadedStore();
  store.load();
  const saving = store.save('keepAwake', true);
  store.close();
  saves[0]!.refuse();
  await expect(saving).resolves.toBeUndefined();
  loads[1]!.answer(reply({ hp: 'Library' }));
  // Ten seconds go well past the fallback limit; closing has aborted the load and cleared its
  // timer.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(shown(store)).toMatchObject({ homePage: 'Trending' });
});
