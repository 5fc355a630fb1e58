/*
 * Joins the parts of clip capture around one store that holds inputs, player, settings, feedback
 * and the service's abilities. Player events, inputs and answers change the store; `follow` then
 * publishes a new value, configures the native module and starts the outbox where needed. A
 * capture is stored first, by the native module or in the database, and the outbox sends it later.
 * Nothing is captured or sent until `open` has set `isReady`, which `start` brings about.
 */
import { shallow } from 'zustand/shallow';
import { createStore } from 'zustand/vanilla';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { noteFailure } from '@/core/noteFailure';
import type { PlayerHost } from '@/playback/player/PlayerHost';
import type { PlayerValues } from '@/playback/player/playerValues';
import { createCaptureStore, type CaptureState, type ClipCaptureInputs } from './captureState';
import { createCapturedPlayerReader, isCapturable } from './capturedPlayer';
import type { ClipCaptureValue } from './clipCaptureContext';
import { parseClipCaptureSettings, type ClipCaptureSettings } from './clipCaptureSettings';
import { createClipFeedback } from './clipFeedback';
import { createAbilityQuestion } from './clipService';
import { createClipOutbox, type ClipOutboxHost } from './clipOutbox';
import { createActivityConfiguration, createCaptureConfiguration } from './nativeConfiguration';
import { releaseInterruptedClips, saveClipCapture } from './pendingClips';

/**
 * Also the wait before a failed opening of the database is tried again.
 */
const RUN_EVERY_MS = 5000;

type ClipCaptureHost = ClipOutboxHost & {
  createId: () => string;
  player: Pick<PlayerValues, 'readValue' | 'subscribe'>;
  appState: PlayerHost['appState'];
  subscribeNetworkState: (listener: (isConnected: boolean) => void) => () => void;
};

/** Keeps moments of episodes as clips, whoever captures them: a button, the headphones, the lock screen, the car. */
export function createClipCapture(host: ClipCaptureHost, inputs: ClipCaptureInputs) {
  const { appState, clock, createId, database, native, player } = host;
  const readPlayer = createCapturedPlayerReader();
  const store = createCaptureStore(inputs, readPlayer(player.readValue()));
  const feedback = createClipFeedback(clock, store);
  // The outbox gets the getter, not a snapshot, because the account and the abilities may change
  // while it sends.
  const outbox = createClipOutbox(host, store.get);
  // The answer goes straight into the store, where `follow` notices a changed ability and sends
  // the clips that waited for it.
  const abilityQuestion = createAbilityQuestion(host, store.change);

  async function capture(): Promise<void> {
    // The user is kept from before the first `await`, to be compared once the capture is stored.
    const { context, isReady, player: captured, t, userId } = store.get();
    // `canCreate` doesn't look at the context, so the button can be enabled while nobody is signed
    // in. That case ends here.
    if (!isReady || !captured.isLoaded || !context) {
      feedback.show('failed');
      throw new Error(t('clips.capture.unavailable'));
    }
    feedback.show('saving');
    try {
      if (captured.current?.mediaType === 'audio' && native.available) {
        // The record itself comes with the next drain.
        if (!(await native.capture())) throw new Error(t('clips.capture.recordFailed'));
      } else {
        // Read from the player in the same tick as the call, so that no `await` shifts the moment.
        const position = player.readValue().status.currentTime;
        await saveClipCapture(database, { ...context, requestId: createId(), position, createdAt: clock.now() });
      }
    } catch (error) {
      // After a change of account the outcome isn't shown, but the caller still gets the error.
      if (store.get().userId === userId) feedback.show('failed');
      throw error;
    }
    if (store.get().userId === userId) feedback.showSaved(context);
    outbox.run();
  }

  async function setSettings(given: ClipCaptureSettings): Promise<void> {
    const settings = parseClipCaptureSettings(given); // the caller may pass the whole `ClipCaptureValue`
    // Stored first: if this fails, the caller gets the error and the settings in use stay as they
    // were.
    await setLocalPreference(database, DEVICE_SCOPE, 'clips.capture', settings);
    // Compared before the store changes, or the old value would be gone. The new id changes the
    // activity's start id, say from null to ":a1", when the setting goes from off to on in an
    // active app.
    const isTurnedOn = settings.liveActivity && !store.get().settings.liveActivity && appState.get() === 'active';
    store.change({ settings, ...(isTurnedOn ? { activityRestartId: createId() } : {}) });
  }

  const readValue = (): ClipCaptureValue => {
    const { feedback, isReady, isUnprocessed, player: captured, settings } = store.get();
    const canCreate = isReady && captured.isLoaded && isCapturable(captured.current);
    return {
      ...settings,
      feedback,
      available: isReady && native.available,
      liveActivityAvailable: isReady && native.liveActivityAvailable,
      canCreate,
      needsProcessing: canCreate && isUnprocessed,
      pending: outbox.pending.getState().clips,
      isPendingRead: outbox.pending.getState().isRead,
      capture,
      cancel: outbox.cancel,
      retry: outbox.retry,
      setSettings,
    };
  };
  const value = createStore<ClipCaptureValue>(readValue);
  const publish = () => {
    const next = readValue();
    // `shallow` compares each field by identity. This works because the functions are made once
    // and the outbox keeps an unchanged list as the same array.
    if (!shallow(value.getState(), next)) value.setState(next, true);
  };

  const configureCapture = createCaptureConfiguration(native);
  const configureActivity = createActivityConfiguration(native);

  function follow(state: CaptureState, previous: CaptureState): void {
    publish();
    if (!state.isReady) return;
    // Kept in a variable so that both configurations are brought up to date before the outbox
    // runs. Each remembers what it sent last and skips what is the same, so calling them on every
    // change is cheap.
    const hasNewCapture = configureCapture(state);
    configureActivity(state);
    const isChanged = (...names: (keyof CaptureState)[]) => names.some((name) => state[name] !== previous[name]);
    // For example, when `canSubmit` turns true, the clips that are already stored are sent now
    // instead of at the next regular run.
    if (hasNewCapture || isChanged('isReady', 'userId', 'canSubmit', 'waitForEpisode')) outbox.run();
    if (isChanged('isReady', 'userId', 'waitForEpisode')) retryNotTranscribed();
  }

  function retryNotTranscribed(): void {
    const { isReady, waitForEpisode } = store.get();
    // Clips refused for a missing transcript are only worth another try if the service keeps them
    // until the episode has been processed.
    if (isReady && waitForEpisode)
      outbox.retryNotTranscribed().catch((error) => noteFailure('clips: try again', error));
  }

  /** Only once a clip waits: most starts of the app need no answer. */
  function askIfNeeded(): void {
    if (!store.get().canSubmit && outbox.pending.getState().clips.length > 0) abilityQuestion.ask();
  }

  /** Network or app state changed: what failed before may work now. */
  function wake(): void {
    outbox.run();
    askIfNeeded();
  }

  /** Reads what the previous run of the app has stored. */
  async function open(): Promise<void> {
    // Must come before `isReady`: until then the outbox doesn't run, so no clip that this run is
    // sending can be released by mistake.
    await releaseInterruptedClips(database);
    const settings = parseClipCaptureSettings(await getLocalPreference(database, DEVICE_SCOPE, 'clips.capture'));
    // Both in one change, so that the native module is never configured with the settings from
    // before the read.
    store.change({ isReady: true, settings });
  }

  let isOpening = false;
  /** If the database fails, the next run tries again. */
  function openIfNeeded(): void {
    // The regular run calls this every 5 s, and a slow opening must not be started twice.
    if (isOpening || store.get().isReady) return;
    isOpening = true;
    open()
      .catch((error) => noteFailure('clips: open', error))
      .finally(() => (isOpening = false));
  }

  return {
    value,
    setInputs(next: ClipCaptureInputs): void {
      if (next.userId !== store.get().userId) {
        // The previous account's clips must not show.
        feedback.show('idle');
        outbox.forget();
      }
      // Comes after the clearing, so the new user is never published with the old list. The
      // changed `userId` makes `follow` run the outbox, which reads the new account's clips.
      store.change(next);
    },
    // Can be used once: stopping closes the outbox and the ability question for good.
    start(): () => void {
      let cancelRun = () => {};
      const runRegularly = () => {
        // The next run is planned before the work, so an error thrown below would not end the
        // series.
        cancelRun = clock.after(RUN_EVERY_MS, runRegularly);
        openIfNeeded();
        outbox.run();
      };
      const followPlayer = () => store.change({ player: readPlayer(player.readValue()) });
      // The player may have moved on since the store was created. `follow` isn't subscribed yet
      // and first acts on a later change, such as `isReady`.
      followPlayer();
      // `cancelRun` is wrapped because each run replaces it; passed directly, the empty first
      // function would be kept.
      const stops = [
        () => cancelRun(),
        store.subscribe(follow),
        outbox.pending.subscribe((now, before) => {
          publish();
          // Only when the list was empty before: further clips need no new question, since an
          // unanswered one repeats itself.
          if (before.clips.length === 0) askIfNeeded();
        }),
        player.subscribe(followPlayer),
        appState.subscribe((now) => {
          if (now !== 'active') return;
          wake();
          retryNotTranscribed();
        }),
        host.subscribeNetworkState((isConnected) => isConnected && wake()),
        native.subscribe(() => {
          // Captures from the headphones or the lock screen don't pass through `capture`, so their
          // feedback is shown here.
          if (store.get().userId !== null) feedback.showSaved(store.get().context);
          outbox.run();
        }),
      ];
      // Comes last, with all subscriptions in place. The first run just starts the opening, as the
      // outbox does nothing before `isReady`.
      runRegularly();
      return () => {
        // Unsubscribed first, so that the change to "idle" no longer reaches `follow` and nothing
        // is configured after `native.clear()`.
        stops.forEach((stop) => stop());
        outbox.close();
        abilityQuestion.stop();
        feedback.show('idle');
        native.clear();
      };
    },
  };
}
