import { createStore, type StoreApi } from 'zustand/vanilla';
import type { Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import type { ReceivedPush } from '@/platform/push.types';
import { parsePushMessage, type PushMessage } from './pushMessage';
import type { PushNative, PushPermission } from './pushNative';
import { shouldExplainPushPermission } from './pushReminder';

const CHECK_EVERY_MS = 60_000;
const REMEMBERED_MESSAGES = 100;

type PushState = {
  permission: PushPermission;
  /** The service doesn't know this device for the signed-in account. */
  registrationError: boolean;
  /** Arrived while the app is in front. */
  banner: PushMessage | null;
  /** Tapped, and still to be opened. */
  opened: PushMessage | null;
};

export type PushServices = {
  variant: PushMessage['environment'];
  clock: Clock;
  getNative: () => Promise<PushNative | null>;
  syncRegistration: (userId: string | null, token: string | null, platform: 'android') => Promise<void>;
  onEpisodeProcessed: () => void;
  isAppActive: () => boolean;
  subscribeAppState: (listener: (state: string) => void) => () => void;
  subscribeNetworkState: (listener: (isConnected: boolean) => void) => () => void;
  openSystemSettings: () => Promise<void>;
  /**
   * The notifications that were opened. They outlast the screens: when these are built anew, the phone reports the last
   * opened notification again.
   */
  opened: Set<string>;
  readRemindedAt: () => Promise<unknown>;
  writeRemindedAt: (time: number) => Promise<void>;
};

export type PushNotifications = ReturnType<typeof createPushNotifications>;

/** Keeps this device known to the service as long as somebody is signed in, and takes in what the service sends. */
export function createPushNotifications(services: PushServices) {
  const { clock, getNative } = services;
  const state: StoreApi<PushState> = createStore(() => ({
    permission: 'unavailable',
    registrationError: false,
    banner: null,
    opened: null,
  }));
  const received = new Set<string>();
  let signedIn: string | null = null;
  let readEpisode: string | null = null;
  let isExplaining = false;

  async function refresh(): Promise<void> {
    const userId = signedIn;
    const isStillSignedIn = () => signedIn === userId;
    try {
      const native = await getNative();
      const permission = (await native?.getPermission()) ?? 'unavailable';
      if (!isStillSignedIn()) return;
      state.setState({ permission });
      const token = userId && permission === 'granted' ? await native!.getToken() : null;
      if (!isStillSignedIn()) return;
      await services.syncRegistration(userId, token, 'android');
      if (isStillSignedIn()) state.setState({ registrationError: false });
    } catch (error) {
      noteFailure('push: register', error);
      if (isStillSignedIn()) state.setState({ registrationError: true });
    }
  }

  async function requestPermission(): Promise<void> {
    const native = await getNative();
    const permission = await native?.getPermission();
    // Once the choice is made, the phone lets it be changed in its settings alone.
    if (permission === 'granted' || permission === 'denied') return services.openSystemSettings();
    await native?.requestPermission();
    await refresh();
  }

  /** Asks through `explain` whether the listener wants to be notified, if it is time to ask. */
  async function offerPermission(explain: () => Promise<boolean>): Promise<void> {
    const userId = signedIn;
    if (!userId || isExplaining) return;
    isExplaining = true;
    try {
      const native = await getNative();
      if (!native) return;
      const permission = await native.getPermission();
      const remindedAt = await services.readRemindedAt();
      const lastTime = typeof remindedAt === 'number' ? remindedAt : null;
      if (signedIn !== userId || !shouldExplainPushPermission(permission, lastTime, clock.now())) return;
      await services.writeRemindedAt(clock.now());
      if ((await explain()) && signedIn === userId) await requestPermission();
    } finally {
      isExplaining = false;
    }
  }

  function addNew(seen: Set<string>, key: string): boolean {
    if (seen.has(key)) return false;
    seen.add(key);
    const [oldest] = seen;
    if (seen.size > REMEMBERED_MESSAGES && oldest !== undefined) seen.delete(oldest);
    return true;
  }

  function takeIn({ data, messageId }: ReceivedPush, how: 'open' | 'receive'): void {
    const message = parsePushMessage(data, services.variant);
    const key = messageId ?? `${message?.recipientUserId}:${message?.episodeSeq}`;
    if (!message || !addNew(how === 'open' ? services.opened : received, key)) return;
    if (how === 'open') {
      // Whose it is shows when it opens: the listener may still have to sign in.
      state.setState({ opened: message });
    } else if (message.recipientUserId === signedIn) {
      services.onEpisodeProcessed();
      const isBeingRead = readEpisode === message.episodeSeq || readEpisode === message.episodeId;
      if (!isBeingRead) state.setState({ banner: message });
    }
  }

  async function listenToMessages(isStopped: () => boolean): Promise<(() => void)[]> {
    const native = await getNative();
    if (!native || isStopped()) return [];
    const stops = [
      native.onMessage((message) => takeIn(message, 'receive')),
      native.onOpen((message) => takeIn(message, 'open')),
      native.onTokenRefresh(() => void refresh()),
    ];
    native.getInitialNotification().then(
      (first) => first && !isStopped() && takeIn(first, 'open'),
      () => undefined,
    );
    return stops;
  }

  /** Listens to the phone until the returned function is called. */
  function start(): () => void {
    let isStopped = false;
    let cancelCheck = () => {};
    const refreshWhenActive = () => {
      if (services.isAppActive()) void refresh();
    };
    const check = () => {
      refreshWhenActive();
      cancelCheck = clock.after(CHECK_EVERY_MS, check);
    };
    cancelCheck = clock.after(CHECK_EVERY_MS, check);
    const stops = [
      services.subscribeAppState((appState) => appState === 'active' && void refresh()),
      services.subscribeNetworkState((isConnected) => isConnected && refreshWhenActive()),
    ];
    listenToMessages(() => isStopped).then(
      (messageStops) => stops.push(...messageStops),
      () => undefined,
    );
    return () => {
      isStopped = true;
      cancelCheck();
      stops.forEach((stop) => stop());
    };
  }

  return {
    state,
    start,
    /** To be told before anything else hears of the new account. */
    setSignedIn: (userId: string | null) => {
      signedIn = userId;
    },
    /** The sequence number or id of the episode in front. */
    setReadEpisode: (episode: string | null) => {
      readEpisode = episode;
    },
    refresh,
    requestPermission,
    offerPermission,
    hideBanner: () => state.setState({ banner: null }),
    openBanner: () => state.setState(({ banner, opened }) => ({ banner: null, opened: banner ?? opened })),
    markOpened: () => state.setState({ opened: null }),
    /** The account that was signed in has gone: nothing of it may show to the next. */
    forget: () => {
      received.clear();
      state.setState({ banner: null, opened: null });
    },
  };
}
