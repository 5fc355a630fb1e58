/*
 * Connects the player, the downloads, the car connection and the app's inputs to the car. Once
 * started, a change in one of them runs look, which publishes the screen's state, skips
 * unavailable audio, and opens or closes the session that answers requests. Inputs set before the
 * start are only stored. The function that start returns ends the subscriptions and the session.
 */
import { shallow } from 'zustand/shallow';
import { registerAccountReset } from '@/core/accountChanges';
import type { CarAudioHost, CarAudioInputs } from './CarAudioHost';
import { getCarAudioState, type CarAudioFacts } from './carAudioState';
import { useCarConnection } from './carConnection';
import { createHomePreviews } from './catalogue/homePreviews';
import { openCarSession } from './openCarSession';
import { createUnavailableAudioSkip } from './unavailableAudio';

/** Answers the car's requests, and publishes what its screen shows. */
export function createCarAudio(host: CarAudioHost, firstInputs: CarAudioInputs) {
  const { clock, native, offline, player } = host;
  const previews = createHomePreviews(clock, host.apiClient);
  let inputs = firstInputs;
  // The text is read through a function, so it follows later inputs, such as a change of language.
  const skipUnavailableAudio = createUnavailableAudioSkip(player, () => inputs.t('car.unavailable'));
  let isStarted = false;
  let published: CarAudioFacts | null = null;
  let closeSession: (() => void) | null = null;

  function publish(): void {
    const { clips, t, userId } = inputs;
    const { current, episodeQueue, hasNext, hasPrevious, rate } = player.readValue();
    const facts: CarAudioFacts = {
      ...{ current, episodeQueue, hasNext, hasPrevious, rate, t, userId },
      notice: useCarConnection.getState().notice,
      canCreateClip: clips.canCreate,
      carPreviousClip: clips.carPreviousClip,
      needsProcessing: clips.needsProcessing,
    };
    // Fields are compared by identity, so a value that is rebuilt for each call would be published
    // each time.
    if (published && shallow(facts, published)) return; // the player reports five times a second
    published = facts;
    native.publish(getCarAudioState(facts));
  }

  function closeIfOpen(): void {
    closeSession?.();
    closeSession = null;
  }

  function look(): void {
    publish();
    skipUnavailableAudio();
    // The session needs both the inputs and the downloads to be ready. One that is already open is
    // kept, and it reads new inputs through `readInputs` instead of being opened again.
    if (!inputs.initialized || !offline.read().ready) closeIfOpen();
    else closeSession ??= openCarSession({ ...host, previews, readInputs: () => inputs });
  }

  return {
    setInputs(next: CarAudioInputs): void {
      inputs = next;
      if (isStarted) look();
    },
    start(): () => void {
      isStarted = true;
      const stops = [
        player.subscribe(look),
        offline.subscribe(look),
        useCarConnection.subscribe(({ connected }, previous) => {
          // After each connection, Home is loaded again.
          if (connected !== previous.connected) previews.resetCarHomeUpdates();
          look();
        }),
        registerAccountReset(({ previousUserId }) => {
          // Nobody was signed in before, so there are no previews or notice of an earlier listener
          // to clear.
          if (previousUserId === null) return;
          previews.resetCarHomeUpdates();
          useCarConnection.setState({ notice: null });
        }),
      ];
      // Applies the state that already holds, without waiting for a first change.
      look();
      return () => {
        // From here on setInputs only stores its value, so it can't open a session again after the
        // stop.
        isStarted = false;
        for (const stop of stops) stop();
        closeIfOpen();
      };
    },
  };
}
