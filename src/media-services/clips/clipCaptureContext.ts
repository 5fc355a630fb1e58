import { createRuntimeContext } from '@/core/runtimeContext';
import type { ClipCaptureSettings } from './clipCaptureSettings';
import type { PendingClip } from './clipRecords';

/** The result of the last press. After two seconds it is "idle" again. */
export type ClipFeedback = 'idle' | 'saving' | 'saved' | 'savedNeedsProcessing' | 'failed';

/** Changes only with these fields, not with every tick of the player. */
export type ClipCaptureValue = ClipCaptureSettings & {
  feedback: ClipFeedback;
  /** Clips can be captured outside the app: by headphones, from the lock screen, in the car. */
  available: boolean;
  liveActivityAvailable: boolean;
  /** An online episode is loaded. The button also shows to those who are signed out; it asks them to sign in. */
  canCreate: boolean;
  /** The clip will wait for the episode to be processed. */
  needsProcessing: boolean;
  /** The account's captures that the service has not made a clip of yet, the newest first. */
  pending: PendingClip[];
  /** `pending` has been read from the database. Before that it is empty. */
  isPendingRead: boolean;
  /** Keeps this moment. Rejects with a translated text when it can't. */
  capture: () => Promise<void>;
  cancel: (requestId: string) => Promise<void>;
  retry: (requestId: string) => Promise<void>;
  setSettings: (settings: ClipCaptureSettings) => Promise<void>;
};

export const CaptureContext = createRuntimeContext<ClipCaptureValue>();

/** Null while the media root, which holds the provider, is not mounted. */
export const useClipCapture = CaptureContext.useValue;

/** For what shows a part of it: `useClipCapturePart((capture) => capture?.available === true)`. */
export const useClipCapturePart = CaptureContext.useSelected;

/** True while a clip has failed and needs the listener. */
export const useClipsNeedAttention = (): boolean =>
  useClipCapturePart((capture) => capture?.pending.some(({ state }) => state === 'failed') ?? false);
