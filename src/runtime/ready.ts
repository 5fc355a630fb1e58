import { create } from 'zustand';

/** `run` counts the media root's starts (0: it is stopped); `error` is what made it fall. */
export const mediaRuntimeReady = create<{ ready: boolean; run: number; error: Error | null }>(() => ({
  ready: false,
  run: 0,
  error: null,
}));
