import { useClipCapture } from './clipCaptureContext';

/** A captured clip waits for the listener: it can't be made without them. */
export const useClipsNeedAttention = (): boolean =>
  useClipCapture()?.pending.some(({ state }) => state === 'failed') ?? false;
