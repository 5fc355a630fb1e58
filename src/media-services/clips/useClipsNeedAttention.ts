import { useClipCapture } from './clipCaptureContext';

/** True while a clip has failed and needs the listener. */
export const useClipsNeedAttention = (): boolean =>
  useClipCapture()?.pending.some(({ state }) => state === 'failed') ?? false;
