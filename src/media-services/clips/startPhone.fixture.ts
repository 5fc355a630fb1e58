/*
 * Puts a phone together for tests: the player, capture and submission code run on a test clock,
 * with the local service's clip route behind a replaceable network. Asynchronous native and
 * database calls and clip requests pass through takeStep, which reports them to onStep and then
 * withholds the result if that run of the app has ended. World, database, stored captures and
 * inputs live outside the run, so startApp can begin again on what the last run left behind.
 */
import { clipRoutes } from '../../../service/clips/clipRoutes';
import { createTokenSigner } from '../../../service/world/tokens';
import { openWorld } from '../../../service/openWorld';
import { ApiError } from '@/core/client/apiError';
import type { NewClip } from '@/core/client/paths/clips';
import { readReply } from '@/core/client/readReply';
import type { ServiceClient } from '@/core/client/typedClient';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { i18n } from '@/locales/i18n';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { createClipCaptures } from '@/platform/web/clipCaptures';
import { changeAccount } from '@/playback/player/changeAccount';
import { followEngines } from '@/playback/player/followEngines';
import { createPlayerParts } from '@/playback/player/playerParts';
import { createPlayerValues } from '@/playback/player/playerValues';
import { chooseItem, createTestEpisode, createTestPlayer } from '@/playback/player/testPlayer';
import type { PlaybackItem } from '@/playback/playbackItem';
import type { DAIStatus } from '@/playback/waveform/useDAIAlignment';
import type { ClipCaptureInputs } from './captureState';
import { createClipCaptureNative } from './clipCaptureNative';
import type { PendingClip } from './clipRecords';
import { createClipService } from './clipService';
import { createClipCapture } from './createClipCapture';

type Answer = Promise<{ data: unknown }>;
/** A test's network: delivers a request, or loses, delays or refuses it. */
type Network = (deliver: () => Answer, signal: AbortSignal) => Answer;

export const createApiError = (status: number) =>
  new ApiError({ status, rawBody: '', headers: new Headers(), method: 'POST', url: '', schemaPath: null });

const settings = { tokens: createTokenSigner('test'), mediaBase: '', speed: 1, returnOrigin: null, servesApp: false };

/** A phone with a real player, a real database and the local service. Its storage survives `killApp`. */
export async function startPhone({ hasNativeModule = true } = {}) {
  const world = openWorld(settings);
  const [mira, theo] = [...world.listeners.values()].map(({ id }) => id) as [string, string];
  const stored = new Map<string, string>();
  let tellCaptured = () => {};
  const captures = createClipCaptures({
    storage: { getItem: (key) => stored.get(key) ?? null, setItem: (key, value) => void stored.set(key, value) },
    // Reads values, which is declared further down. That works as long as createClipCaptures
    // doesn't ask for the time while it is being created.
    getTime: () => values.readValue().status.currentTime,
    onCapturedOutside: () => tellCaptured(),
  });
  const module = {
    ...captures.operations,
    // Keeps one listener, whatever the event name: a new one replaces the last, and remove puts
    // back a function that does nothing.
    addListener: (_, listener) => {
      tellCaptured = listener as () => void;
      return { remove: () => (tellCaptured = () => {}) };
    },
  } as Partial<SonivexAudio> as SonivexAudio;

  const test = await createTestPlayer({ sonivexAudio: module });
  const { appState, clock, database, host } = test;
  const parts = createPlayerParts(host);
  const values = createPlayerValues(parts, host);
  followEngines(parts.player, host);

  let running: object | null = null;
  let capture: ReturnType<typeof createClipCapture>;
  let stop = () => {};
  const inputs: Omit<ClipCaptureInputs, 't'> = {
    userId: mira,
    unprocessedEpisodeId: null,
  };
  const getInputs = () => ({ ...inputs, t: i18n.t });

  const phone = {
    ...test,
    module,
    pressHeadphones: captures.pressHeadphones,
    player: parts.player,
    world,
    mira,
    theo,
    /** Called after each database statement, native call and request, before the app gets the result. */
    onStep: () => {},
    network: ((deliver) => deliver()) as Network,
    /** What the service says that it can do. The app asks at each start. */
    platform: { clipCreationIdempotency: true, clipEpisodeWait: true },
    readConfig: async (): Answer => ({ data: { platform: phone.platform } }),
    sent: [] as NewClip[],
    failures: [] as [clip: PendingClip, code: string | undefined][],
    // A getter, because startApp replaces capture: a value kept from before a restart belongs to
    // the ended app.
    get value() {
      return capture.value.getState();
    },

    /** Starts the app with what earlier runs have stored. */
    startApp(): void {
      // The identity of this run. After a restart, running holds another object, so calls and
      // timers of the old run still don't match.
      const run = (running = {});
      /** After `killApp`, pending calls never settle. */
      const takeStep = async <Result>(work: () => Promise<Result>): Promise<Result> => {
        const result = await work();
        // The work is done by now, and onStep may end the app here. The comparison must come after
        // it: a kill then leaves the row written while the old run learns nothing of it.
        phone.onStep();
        return running === run ? result : new Promise<never>(() => {});
      };
      const inSteps = <Target extends object>(target: Target): Target =>
        new Proxy(target, {
          // Functions run on the target itself, not on the proxy. Those whose names match count as
          // steps, such as runAsync; the others return directly. A new asynchronous native call
          // must fit the pattern, or the app can't be killed right after it.
          get(_, name) {
            const member: unknown = Reflect.get(target, name);
            if (typeof member !== 'function') return member;
            const call = (...values: unknown[]) => member.apply(target, values);
            return /Async$|^drain|^acknowledge|^capture/.test(String(name))
              ? (...values: unknown[]) => takeStep(async () => call(...values))
              : call;
          },
        });
      const appClock = {
        now: clock.now,
        // The timer of an ended run still fires on the shared clock, but does nothing.
        after: (ms: number, task: () => void) => clock.after(ms, () => running === run && task()),
      };
      const apiClient = {
        POST: (path: string, { body, signal }: { body: NewClip; signal: AbortSignal }) =>
          takeStep(async () => {
            // The service acts when the network calls deliver. Without that call the request is
            // lost on the way; if the network delivers and then throws, the clip may exist though
            // the app sees a failure.
            const reply = await phone.network(async () => ({ data: answer(body) }), signal);
            return readReply('post', path, reply.data);
          }),
        // Not a step, and looked up at the call, so a test can replace readConfig before a
        // restart.
        GET: () => phone.readConfig(),
      } as unknown as ServiceClient;

      capture = createClipCapture(
        {
          database: inSteps(database),
          clock: appClock,
          player: values,
          appState,
          createId: () => crypto.randomUUID(),
          native: createClipCaptureNative(hasNativeModule ? inSteps(module) : null),
          subscribeNetworkState: () => () => {},
          service: createClipService(apiClient, appClock),
          onClipCreated: () => {},
          onClipFailed: (...failure) => phone.failures.push(failure),
        },
        getInputs(),
      );
      stop = capture.start();
    },
    /** The system ends the app: no goodbye, nothing more is written. */
    killApp(): void {
      running = null;
      stop();
    },
    // Uses phone instead of this, so that it can be passed on as a bare function.
    restartApp(): void {
      phone.killApp();
      phone.startApp();
    },
    getUserId: () => inputs.userId,
    // Changes the shared inputs as well as the running app, so the next startApp begins with the
    // same account.
    setInputs(next: Partial<typeof inputs>): void {
      Object.assign(inputs, next);
      capture.setInputs(getInputs());
    },
    signIn(userId: string | null): void {
      phone.setInputs({ userId });
      changeAccount(parts.player, userId);
    },
    loadEpisode(more: Partial<PlaybackItem> = {}): void {
      chooseItem(parts.player, createTestEpisode(1101, { episodeId: 'ep-1101', ...more }));
      test[more.mediaType === 'video' ? 'video' : 'audio'].becomeReady();
    },
    detectAds([daiStatus, daiAlignment]: readonly [DAIStatus, DAIAlignment | null]): void {
      parts.player.change('ad-detection', { daiStatus, daiAlignment });
    },
    /** The clips on the service that came from captures. */
    getClips: (userId = mira) => world.listeners.get(userId)!.clips.filter(({ requestId }) => requestId !== undefined),
  };

  /** The request is answered for the account that is signed in now, as its token would say. */
  function answer(body: NewClip) {
    // Noted on arrival: requests that the network doesn't deliver are missing here, those refused
    // afterwards are included.
    phone.sent.push(body);
    const listener = world.listeners.get(inputs.userId ?? '');
    if (!listener) throw new Error('Nobody is signed in');
    return clipRoutes['/api/user/clips'].post({ world, listener, body } as never);
  }

  // The app must start before signIn, which passes the inputs on to capture; until then capture
  // has no value.
  phone.startApp();
  phone.signIn(mira);
  await clock.advance(0);
  return phone;
}
