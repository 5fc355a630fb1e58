import type { TFunction } from 'i18next';
import { shallow } from 'zustand/shallow';
import { createStore } from 'zustand/vanilla';
import { getCaptureContext, type CapturedPlayer } from './capturedPlayer';
import type { ClipFeedback } from './clipCaptureContext';
import type { ClipAbilities } from './clipService';
import { DEFAULT_CLIP_CAPTURE_SETTINGS } from './clipCaptureSettings';

/** What the provider learns from the account, the episode and the language. */
export type ClipCaptureInputs = {
  userId: string | null;
  /** The current episode, once the service has said that it isn't processed. */
  unprocessedEpisodeId: string | null;
  t: TFunction;
};

export type CaptureState = ReturnType<typeof derive>;
export type CaptureStore = ReturnType<typeof createCaptureStore>;

/** Until the service has told its own. */
const NO_ABILITIES: ClipAbilities = { canSubmit: false, waitForEpisode: false };

const createFirstState = (inputs: ClipCaptureInputs, player: CapturedPlayer) => ({
  ...inputs,
  ...NO_ABILITIES,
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
