/*
 * Runs the notification logic against an in-memory phone and a fake clock. `createPhone` wires
 * mutable fields into the services, and a test changes them between calls to play out a refusal,
 * an outage or a missing messaging module. Outcomes are read from the phone's counters and its
 * `registered` list, and from the push store. Tests that deliver messages call `start` and then
 * await `settle`, because the listeners are attached after `getNative` resolves.
 */
import { createFakeClock } from '@/core/fakeClock';
import type { ReceivedPush } from '@/platform/push.types';
import { createPushNotifications, type PushServices } from './createPushNotifications';
import { parsePushMessage } from './pushMessage';
import type { PushNative, PushPermission } from './pushNative';

const DAY = 24 * 60 * 60 * 1000;
/**
 * A valid message without the optional `episodeId`. Its environment matches the variant in
 * `createPhone`, and its recipient is the account signed in there.
 */
const data = { type: 'transcribe-done', episodeSeq: '1104', environment: 'beta', recipientUserId: 'mira' };

// The change is spread over a valid message, so a rejected row fails through one field alone.
// 9007199254740993 is two above the largest safe integer and would be rounded as a number; 255
// characters is the longest id accepted. Unknown fields such as `sentBy` do no harm.
test.each([
  [{}, true],
  [{ episodeId: 'x'.repeat(255), sentBy: 'anything' }, true],
  [{ episodeSeq: '012' }, false],
  [{ episodeSeq: '0' }, false],
  [{ episodeSeq: '1.5' }, false],
  [{ episodeSeq: '9007199254740993' }, false],
  [{ episodeSeq: 9 }, false],
  [{ episodeId: '' }, false],
  [{ episodeId: 'x'.repeat(256) }, false],
  [{ environment: 'production' }, false],
  [{ recipientUserId: '' }, false],
  [{ type: 'news' }, false],
])('a message with %j is taken: %s', (change, isTaken) => {
  expect(parsePushMessage({ ...data, ...change }, 'beta') !== null).toBe(isTaken);
});

/** A phone with the app in front, and the service's list of devices. */
function createPhone() {
  const clock = createFakeClock();
  const listeners: Record<string, (message: ReceivedPush) => void> = {};
  // The `never` parameter lets one helper serve listeners of different types. Stopping deletes the
  // entry, so an empty `listeners` shows that they were all stopped.
  const listen = (name: string) => (listener: (message: never) => void) => {
    listeners[name] = listener as (message: ReceivedPush) => void;
    return () => delete listeners[name];
  };
  const phone = {
    clock,
    permission: 'granted' as PushPermission,
    answer: 'granted' as PushPermission,
    firstMessage: null as ReceivedPush | null,
    remindedAt: undefined as unknown,
    /** "mira token" for each registration, "none -" for each withdrawal. */
    registered: [] as string[],
    reloads: 0,
    settingsOpened: 0,
    // Replaced by a test to make registration fail. It runs after the attempt is noted, so failed
    // attempts appear in `registered` too.
    service: async () => {},
    listeners,
    native: null as PushNative | null,
  };
  phone.native = {
    getPermission: async () => phone.permission,
    // The assignment both stores the answer and resolves with it, so the `getPermission` in the
    // refresh that follows sees the new value.
    requestPermission: async () => (phone.permission = phone.answer),
    getToken: async () => 'token',
    getInitialNotification: async () => phone.firstMessage,
    onMessage: listen('message'),
    onOpen: listen('open'),
    onTokenRefresh: listen('token'),
  };
  const services: PushServices = {
    variant: 'beta',
    clock,
    // Read at call time, so a test can set `phone.native` to null after the services are built.
    getNative: async () => phone.native,
    syncRegistration: async (userId, token) => {
      phone.registered.push(`${userId ?? 'none'} ${token ?? '-'}`);
      await phone.service();
    },
    onEpisodeProcessed: () => phone.reloads++,
    isAppActive: () => true,
    subscribeAppState: () => () => {},
    subscribeNetworkState: () => () => {},
    openSystemSettings: async () => void phone.settingsOpened++,
    opened: new Set(),
    readRemindedAt: async () => phone.remindedAt,
    writeRemindedAt: async (time) => void (phone.remindedAt = time),
  };
  const push = createPushNotifications(services);
  push.setSignedIn('mira');
  // Moves the clock by nothing, but awaiting it lets the promises begun by `start` finish.
  return { phone, push, settle: () => clock.advance(0) };
}

describe('this device is known to the service', () => {
  test('while somebody is signed in and notifications are allowed', async () => {
    const { phone, push } = createPhone();
    await push.refresh();
    phone.permission = 'denied';
    await push.refresh();
    push.setSignedIn(null);
    phone.permission = 'granted';
    await push.refresh();
    // The second refresh still names the account but has no token, as permission is denied. The
    // third has neither: without an account no token is fetched, even though permission is granted
    // again.
    expect(phone.registered).toEqual(['mira token', 'mira -', 'none -']);
  });

  test('again after a failure, which shows until then', async () => {
    const { phone, push } = createPhone();
    phone.service = () => Promise.reject(new Error('offline'));
    const stop = push.start();
    // `start` makes its first periodic check a minute later, so the failure has to be brought
    // about by hand.
    await push.refresh();
    expect(push.state.getState().registrationError).toBe(true);
    phone.service = async () => {};
    await phone.clock.advance(60_000);
    expect(push.state.getState().registrationError).toBe(false);
    stop();
    // The periodic check schedules its successor, so stopping must cancel the latest timer, not
    // the one made at the start.
    expect(phone.clock.countTimers()).toBe(0);
    expect(phone.listeners).toEqual({});
  });

  test('never under an account that has left meanwhile', async () => {
    const { phone, push } = createPhone();
    const refreshed = push.refresh();
    // The refresh has captured "mira" and is waiting for `getNative`. When it resumes, the account
    // differs and it returns before registering. Signing in does not refresh by itself, so nothing
    // is registered for "theo" either.
    push.setSignedIn('theo');
    await refreshed;
    expect(phone.registered).toEqual([]);
  });
});

describe('a message', () => {
  test('in the foreground reloads what it changed and shows once', async () => {
    const { phone, push, settle } = createPhone();
    push.start();
    await settle();
    phone.listeners.message!({ data, messageId: 'a' });
    // The repeated `messageId` is dropped before the reload, so the count stays at 1.
    phone.listeners.message!({ data, messageId: 'a' });
    expect(phone.reloads).toBe(1);
    expect(push.state.getState().banner).toMatchObject({ episodeSeq: '1104' });
    push.openBanner();
    expect(push.state.getState()).toMatchObject({ banner: null, opened: { episodeSeq: '1104' } });
  });

  // The episode in front may be given by sequence number or by id, and either match holds the
  // banner back. The reload happens regardless.
  test.each([['1104'], ['ep-1104']])('about the episode in front (%s) shows no banner', async (episode) => {
    const { phone, push, settle } = createPhone();
    push.start();
    push.setReadEpisode(episode);
    await settle();
    phone.listeners.message!({ data: { ...data, episodeId: 'ep-1104' } });
    expect(phone.reloads).toBe(1);
    expect(push.state.getState().banner).toBeNull();
  });

  test('for another account does nothing in the foreground, and opens when tapped, to say so', async () => {
    const { phone, push, settle } = createPhone();
    push.start();
    await settle();
    // Without a `messageId` both deliveries get the key "theo:1104". The tap still counts, because
    // received and opened messages are remembered in separate sets.
    const forTheo = { data: { ...data, recipientUserId: 'theo' } };
    phone.listeners.message!(forTheo);
    expect(phone.reloads).toBe(0);
    phone.listeners.open!(forTheo);
    expect(push.state.getState()).toMatchObject({ banner: null, opened: { recipientUserId: 'theo' } });
  });

  test('whose tap started the app opens', async () => {
    const { phone, push, settle } = createPhone();
    // Set before `start`, which asks for the first notification once.
    phone.firstMessage = { data };
    push.start();
    await settle();
    expect(push.state.getState().opened).toMatchObject({ episodeSeq: '1104' });
  });
});

describe('notifications are explained', () => {
  test('once in 30 days, before the phone itself asks', async () => {
    const { phone, push } = createPhone();
    phone.permission = 'undetermined';
    const explain = jest.fn(async () => false);
    // The second call finds the first still explaining and returns at once.
    await Promise.all([push.offerPermission(explain), push.offerPermission(explain)]);
    // The time was written before the question was put, so declining starts the pause as well. One
    // millisecond short of 30 days is still too early.
    await phone.clock.advance(30 * DAY - 1);
    await push.offerPermission(explain);
    expect(explain).toHaveBeenCalledTimes(1);
    await phone.clock.advance(1);
    explain.mockResolvedValue(true);
    await push.offerPermission(explain);
    expect(phone.permission).toBe('granted');
    expect(phone.registered).toEqual(['mira token']);
  });

  // The three calls cover permission already granted, nobody signed in, and a phone without
  // messaging.
  test('to nobody who has answered or could not be notified', async () => {
    const { phone, push } = createPhone();
    const explain = jest.fn(async () => true);
    await push.offerPermission(explain);
    push.setSignedIn(null);
    phone.permission = 'undetermined';
    await push.offerPermission(explain);
    push.setSignedIn('mira');
    phone.native = null;
    await push.offerPermission(explain);
    expect(explain).not.toHaveBeenCalled();
  });

  test.each(['granted', 'denied'] as const)(
    'a choice once made (%s) is changed in the phone’s settings',
    async (made) => {
      const { phone, push } = createPhone();
      phone.permission = made;
      await push.requestPermission();
      expect(phone.settingsOpened).toBe(1);
    },
  );

  test('a refusal leads nowhere', async () => {
    const { phone, push } = createPhone();
    // The permission is read before the question is put, so a fresh "denied" does not open the
    // settings; the refresh afterwards stores it.
    Object.assign(phone, { permission: 'undetermined', answer: 'denied' });
    await push.requestPermission();
    expect(phone.settingsOpened).toBe(0);
    expect(push.state.getState().permission).toBe('denied');
  });
});
