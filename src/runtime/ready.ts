import { create } from 'zustand';

type MediaRuntimeState = {
  ready: boolean;
  /** Counts the media root's starts; 0 while it is stopped. */
  run: number;
  /** What made the media root fall. */
  error: Error | null;
  /** The mounted media root that has the services. */
  owner: object | null;
};

export const mediaRuntimeReady = create<MediaRuntimeState>(() => ({ ready: false, run: 0, error: null, owner: null }));
