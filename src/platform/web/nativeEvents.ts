import type { SonivexAudio, SonivexAudioEvents } from '../sonivexAudio.types';

type EventName = keyof SonivexAudioEvents;
type Listener = (event?: unknown) => void;

/** The events of the native audio module. */
export function createNativeEvents() {
  const listeners = new Set<{ name: EventName; listener: Listener }>();
  const addListener: SonivexAudio['addListener'] = (name, listener) => {
    const one = { name, listener: listener as Listener };
    listeners.add(one);
    return { remove: () => void listeners.delete(one) };
  };
  return {
    addListener,
    tell(name: EventName, event?: unknown): void {
      for (const one of [...listeners]) if (one.name === name) one.listener(event);
    },
  };
}
