import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';
import { sonivexAudio } from '@/platform/sonivexAudio';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import { clipCaptureSchema, type ClipCapture, type ClipCaptureContext } from './clipRecords';
import type { ClipCaptureSettings } from './clipCaptureSettings';

export type ClipActivity = {
  /** The listener wants it. */
  enabled: boolean;
  /** There is something to capture. */
  eligible: boolean;
  ready: boolean;
  playing: boolean;
  /** When it changes, an activity that the listener has dismissed shows again. */
  startId: string | null;
  createLabel: string;
  savedLabel: string;
  retryLabel: string;
  needsProcessing: boolean;
};

/** One record of the native module. `capture` is null when the record can't be read. */
type CapturedRecord = { requestId: string; capture: ClipCapture | null };

export type ClipCaptureNative = ReturnType<typeof createClipCaptureNative>;

/** The clips of the native audio module, which may be missing or older than some of its operations. */
export function createClipCaptureNative(module: SonivexAudio | null) {
  return {
    available: module?.configureClips !== undefined,
    get liveActivityAvailable() {
      return module?.liveActivityAvailable === true;
    },
    /**
     * What the module captures from now on, for headphones and lock screen too. Without a context it captures nothing.
     */
    configure(
      context: ClipCaptureContext | null,
      shortcut: ClipCaptureSettings['shortcut'],
      sounds: boolean,
      label: string,
    ): void {
      module?.configureClips?.(context && JSON.stringify(context), shortcut, sounds, label);
    },
    clear(): void {
      module?.configureClips?.(null, 'off', false, '');
    },
    async configureActivity({ needsProcessing, ...activity }: ClipActivity): Promise<void> {
      module?.setClipActivityNeedsProcessing?.(needsProcessing);
      await module?.configureClipActivity?.(
        activity.enabled,
        activity.eligible,
        activity.ready,
        activity.playing,
        activity.startId,
        activity.createLabel,
        activity.savedLabel,
        activity.retryLabel,
      );
    },
    /** True when the module has stored the moment. The next `drain` gives the record. */
    capture: async (): Promise<boolean> => (await module?.captureClip?.()) ?? false,
    /** Everything that has not been acknowledged. A record without a readable id is left out. */
    async drain(): Promise<CapturedRecord[]> {
      const texts = (await module?.drainClips?.()) ?? [];
      return texts.map(readRecord).filter((record) => record !== null);
    },
    /** The module may forget this record. */
    acknowledge: async (requestId: string): Promise<void> => module?.acknowledgeClip?.(requestId),
    /** Calls `listener` after each capture that headphones, lock screen or car have made. */
    subscribe(listener: () => void): () => void {
      const subscription = module?.addListener('clipCaptured', listener);
      return () => subscription?.remove();
    },
  };
}

export const clipCaptureNative = createClipCaptureNative(sonivexAudio);

const identified = onFirstUse(() => z.object({ requestId: z.string().min(1) }));

function readRecord(text: string): CapturedRecord | null {
  try {
    const record: unknown = JSON.parse(text);
    const { requestId } = identified.parse(record);
    return { requestId, capture: clipCaptureSchema.safeParse(record).data ?? null };
  } catch {
    return null;
  }
}
