import { createRuntimeContext } from '@/core/runtimeContext';
import type { ClipCaptureSettings } from './clipCaptureSettings';
import type { PendingClip } from './clipRecords';

/** What became of the last press; back to "idle" after two seconds. */
export type ClipFeedback = 'idle' | 'saving' | 'saved' | 'savedNeedsProcessing' | 'failed';

/** It stands still while the player plays. */
export type ClipCaptureValue = ClipCaptureSettings & {
  feedback: ClipFeedback;
  /** Clips can be captured outside the app: by headphones, from the lock screen, in the car. */
  available: boolean;
  liveActivityAvailable: boolean;
  /** An online episode is loaded. Whoever isn't signed in is asked to when they press. */
  canCreate: boolean;
  /** The clip will wait for the episode to be processed. */
  needsProcessing: boolean;
  /** The account's captures that the service has not made a clip of yet, the newest first. */
  pending: PendingClip[];
  /** Until then `pending` is empty, whatever is stored. */
  isPendingRead: boolean;
  /** Keeps this moment. Rejects with a translated text when it can't. */
  capture: () => Promise<void>;
  cancel: (requestId: string) => Promise<void>;
  retry: (requestId: string) => Promise<void>;
  setSettings: (settings: ClipCaptureSettings) => Promise<void>;
};

export const CaptureContext = createRuntimeContext<ClipCaptureValue>();

/** Null outside the media root's `ClipCaptureProvider`, and in the screens while that root is not there. */
export const useClipCapture = CaptureContext.useValue;
