/** What the cards need of the capture of clips. */

/** A moment that the phone has kept and the service doesn't know yet. */
export type PendingClip = {
  requestId: string;
  episodeTitle: string;
  /** Seconds of playing time. */
  position: number;
  state: 'aligning' | 'pending' | 'sending' | 'failed';
  /** The last failure: a code of the service, "HTTP_" and a status, or "network". */
  error: string | null;
};

type ClipCapture = {
  pending: PendingClip[];
  retry: (requestId: string) => Promise<void>;
  cancel: (requestId: string) => Promise<void>;
};

/** Null until the capture service stands. */
export function useClipCapture(): ClipCapture | null {
  return null;
}
