import type { TFunction } from 'i18next';
import { shallow } from 'zustand/shallow';
import { createStore } from 'zustand/vanilla';
import { getCaptureContext, type CapturedPlayer } from './capturedPlayer';
import type { ClipFeedback } from './clipCaptureContext';
import { DEFAULT_CLIP_CAPTURE_SETTINGS } from './clipCaptureSettings';

/** What the provider learns from the account, the service and the language. */
export type ClipCaptureInputs = {
  userId: string | null;
  /** The service makes one clip of a request that is repeated. Nothing is sent before it has said so. */
  canSubmit: boolean;
  /** The service keeps clips until their episode has been processed. */
  waitForEpisode: boolean;
  /** The current episode, once the service has said that it isn't processed. */
  unprocessedEpisodeId: string | null;
  t: TFunction;
};

export type CaptureState = ReturnType<typeof derive>;
export type CaptureStore = ReturnType<typeof createCaptureStore>;

const createFirstState = (inputs: ClipCaptureInputs, player: CapturedPlayer) => ({
  ...inputs,
  player,
  /** What an earlier run of the app left has been read. Until then nothing is captured or sent. */
  isReady: false,
  settings: DEFAULT_CLIP_CAPTURE_SETTINGS,
  /** Changes when the listener turns the lock screen's button on. */
  activityRestartId: null as string | null,
  feedback: 'idle' as ClipFeedback,
});
type Facts = ReturnType<typeof createFirstState>;

function derive(facts: Facts) {
  const { player, unprocessedEpisodeId, userId } = facts;
  const isUnprocessed = unprocessedEpisodeId !== null && player.current?.episodeId === unprocessedEpisodeId;
  return { ...facts, isUnprocessed, context: getCaptureContext(player, userId, isUnprocessed) };
}

/** Everything that capturing depends on, with what follows from it. Tells only real changes. */
export function createCaptureStore(inputs: ClipCaptureInputs, player: CapturedPlayer) {
  const store = createStore<CaptureState>(() => derive(createFirstState(inputs, player)));
  return {
    get: store.getState,
    subscribe: store.subscribe,
    change(patch: Partial<Facts>): void {
      const previous = store.getState();
      const next = derive({ ...previous, ...patch });
      // The context is an object of its own: it stays the same while it says the same.
      if (shallow(next.context, previous.context)) next.context = previous.context;
      if (!shallow(next, previous)) store.setState(next, true);
    },
  };
}
