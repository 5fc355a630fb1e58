import { create } from 'zustand';

type MediaRuntimeState = {
  ready: boolean;
  /** Counts the starts of the media root. 0 while it is stopped. */
  run: number;
  /** The error that stopped the media root. */
  error: Error | null;
  /** The mounted media root that runs the services. */
  owner: object | null;
};

export const mediaRuntimeReady = create<MediaRuntimeState>(() => ({ ready: false, run: 0, error: null, owner: null }));
