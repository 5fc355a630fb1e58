import { useClipCapturePart } from './clipCaptureContext';

/** True while a clip has failed and needs the listener. */
export const useClipsNeedAttention = (): boolean =>
  useClipCapturePart((capture) => capture?.pending.some(({ state }) => state === 'failed') ?? false);
