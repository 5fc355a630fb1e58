import type { TFunction } from 'i18next';
import { shallow } from 'zustand/shallow';
import { createStore } from 'zustand/vanilla';
import { getCaptureContext, type CapturedPlayer } from './capturedPlayer';
import type { ClipFeedback } from './clipCaptureContext';
import type { ClipAbilities } from './clipService';
import { DEFAULT_CLIP_CAPTURE_SETTINGS } from './clipCaptureSettings';

/** What the provider hands in with each render. */
export type ClipCaptureInputs = {
  userId: string | null;
  /** The current episode, if the service says that it has no transcript yet. */
  unprocessedEpisodeId: string | null;
  t: TFunction;
};

export type CaptureState = ReturnType<typeof derive>;
export type CaptureStore = ReturnType<typeof createCaptureStore>;

/** As long as the service has not answered. */
const NO_ABILITIES: ClipAbilities = { canSubmit: false, waitForEpisode: false };

const createFirstState = (inputs: ClipCaptureInputs, player: CapturedPlayer) => ({
  ...inputs,
  ...NO_ABILITIES,
  player,
  /** The stored settings and clips have been read. Before that, nothing is captured or sent. */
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

/** Everything that capturing depends on. Listeners are called only when a value differs. */
export function createCaptureStore(inputs: ClipCaptureInputs, player: CapturedPlayer) {
  const store = createStore<CaptureState>(() => derive(createFirstState(inputs, player)));
  return {
    get: store.getState,
    subscribe: store.subscribe,
    change(patch: Partial<Facts>): void {
      const previous = store.getState();
      const next = derive({ ...previous, ...patch });
      // The comparison below is shallow: an equal context must be the same object.
      if (shallow(next.context, previous.context)) next.context = previous.context;
      if (!shallow(next, previous)) store.setState(next, true);
    },
  };
}
