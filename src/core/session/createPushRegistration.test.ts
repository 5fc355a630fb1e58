import { createFakeClock } from '@/core/fakeClock';
import { createPushRegistration, type PushRegistrationServices } from './createPushRegistration';

const DAY = 86_400_000;
const KEY = 'sonivex.push.beta';

/** The phone's store and the service's list of devices; `startApp` is a new run of the app on them. */
function createWorld() {
  const clock = createFakeClock();
  const stored = new Map<string, string>();
  let serial = 0;
  const world = {
    clock,
    stored,
    /** What the service heard: "register noor key1", "unregister key0". */
    heard: [] as string[],
    answer: (_: 'register' | 'unregister'): unknown => ({ registered: true }),
    takeHeard: () => world.heard.splice(0),
    getPending: () => JSON.parse(stored.get(KEY)!).pending.length as number,
    startApp: () =>
      createPushRegistration({
        clock,
        environment: 'beta',
        store: {
          getItemAsync: async (key) => stored.get(key) ?? null,
          setItemAsync: async (key, value) => void stored.set(key, value),
          deleteItemAsync: async (key) => void stored.delete(key),
        },
        createUuid: () => 'b0e42fe7-31a5-4894-a441-007e5256afea',
        getRandomBytes: (count) => new Uint8Array(count).fill(serial++),
        apiClient: {
          POST: async (
            path: string,
            { body, signal }: { body: { device: Record<string, string> }; signal: AbortSignal },
          ) => {
            const { accountId, revocationKey } = body.device;
            const call = path === '/api/user/notifications/device' ? 'register' : 'unregister';
            world.heard.push(
              [call, accountId, `key${parseInt(revocationKey!.slice(0, 2), 16)}`].filter(Boolean).join(' '),
            );
            const data = await Promise.race([
              world.answer(call),
              new Promise((_, reject) => signal.addEventListener('abort', () => reject(new Error('Aborted')))),
            ]);
            return { data, response: new Response() };
          },
        } as unknown as PushRegistrationServices['apiClient'],
      }),
  };
  return world;
}

const offline = () => {
  throw new TypeError('Network request failed');
};

test('registers once a day, after each start, and for a new token', async () => {
  const world = createWorld();
  const app = world.startApp();
  await app.syncPushRegistration('mira', 'token', 'android');
  await app.syncPushRegistration('mira', 'token', 'android');
  expect(world.takeHeard()).toEqual(['register mira key0']);

  await world.clock.advance(DAY);
  await app.syncPushRegistration('mira', 'token', 'android');
  await app.syncPushRegistration('mira', 'new token', 'android');
  await world.startApp().syncPushRegistration('mira', 'new token', 'android');
  expect(world.takeHeard()).toEqual(Array(3).fill('register mira key0'));
});

test('another account takes the place of the first', async () => {
  const world = createWorld();
  const app = world.startApp();
  await app.syncPushRegistration('mira', 'token', 'android');
  await app.syncPushRegistration('noor', 'token', 'android');
  expect(world.takeHeard()).toEqual(['register mira key0', 'unregister key0', 'register noor key1']);
});

test('after a sign-out without network a later run revokes the registration, even after a restart', async () => {
  const world = createWorld();
  const app = world.startApp();
  await app.syncPushRegistration('mira', 'token', 'android');
  const { answer } = world;
  world.answer = offline;
  await expect(app.revokePushRegistration()).rejects.toThrow('Notification revocation is pending');
  expect(world.getPending()).toBe(1);

  world.answer = answer;
  world.takeHeard();
  await world.startApp().syncPushRegistration(null, null, 'android');
  expect(world.takeHeard()).toEqual(['unregister key0']);
  expect(world.getPending()).toBe(0);
});

test('a successful registration replaces failed revocations', async () => {
  const world = createWorld();
  const app = world.startApp();
  await app.syncPushRegistration('mira', 'token', 'android');
  world.answer = (call) => (call === 'unregister' ? offline() : { registered: true });
  await app.syncPushRegistration('noor', 'token', 'android');
  expect(world.getPending()).toBe(0);
});

test('of calls during a run only the last counts, and a request ends after ten seconds', async () => {
  const world = createWorld();
  const app = world.startApp();
  world.answer = () => new Promise(() => {});
  const first = app.syncPushRegistration('mira', 'token', 'android');
  await world.clock.advance(0);
  const others = ['noor', 'ines', 'mira'].map((userId) => app.syncPushRegistration(userId, 'token', 'android'));
  const ended = expect(first).rejects.toThrow('No answer in time');
  world.answer = () => ({ registered: true });
  await world.clock.advance(10_000);
  await ended;
  await Promise.all(others);
  expect(world.takeHeard()).toEqual(['register mira key0', 'register mira key0']);
});

test('an unconfirmed registration and an unreadable state fail', async () => {
  const world = createWorld();
  world.answer = () => ({ registered: false });
  const app = world.startApp();
  await expect(app.syncPushRegistration('mira', 'token', 'android')).rejects.toThrow(
    'Could not register notifications',
  );

  world.takeHeard();
  const broken = world.stored.get(KEY)!.replace('"beta"', '"test"');
  world.stored.set(KEY, broken);
  await expect(app.revokePushRegistration()).rejects.toThrow('Invalid push registration state');
  expect([world.stored.get(KEY), world.takeHeard()]).toEqual([broken, []]);
});
