import { create } from 'zustand';
import type { CarConnection } from '@/playback/player/PlayerHost';

/** `notice` is a text for the car's screen. */
export const useCarConnection = create<{ connected: boolean; notice: string | null }>(() => ({
  connected: false,
  notice: null,
}));

/** The same for the player, which must not import from here. */
export const carConnection: CarConnection = {
  isConnected: () => useCarConnection.getState().connected,
  subscribe: (listener) =>
    useCarConnection.subscribe((state, previous) => {
      if (state.connected !== previous.connected) listener();
    }),
};
