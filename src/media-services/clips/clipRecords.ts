import { z } from 'zod';

/** One captured moment, as the native audio module hands it over and as the app makes it itself. */
export type ClipCapture = z.infer<typeof clipCaptureSchema>;

export const clipCaptureSchema = z.object({
  /** The clip's identity here and on the service, which makes one clip of it however often it is sent. */
  requestId: z.uuid(),
  userId: z.string().min(1),
  episodeId: z.string().min(1),
  episodeTitle: z.string(),
  /** Of the item that was loaded: ad detection that ends later still belongs to it. */
  sessionId: z.string(),
  /** Seconds of playing time. */
  position: z.number().min(0),
  createdAt: z.number(),
  /** What ad detection knew at that moment. */
  alignmentStatus: z.enum(['detecting', 'done', 'not-needed', 'unavailable']),
  alignment: z.unknown().optional(),
  /** Seconds of the audio that played. */
  playingDuration: z.number().positive().nullish(),
});

/** What a capture needs besides the moment. */
export type ClipCaptureContext = Omit<ClipCapture, 'requestId' | 'position' | 'createdAt'> & {
  /** The clip can only be made once the episode has been processed. */
  untranscribed?: true;
};

/** A captured moment that the service has not made a clip of yet. */
export type PendingClip = Pick<
  ClipCapture,
  'requestId' | 'userId' | 'episodeId' | 'episodeTitle' | 'sessionId' | 'position' | 'createdAt'
> & {
  /** The transcript's second that the clip stands at; null while ad detection has to find it. */
  point: number | null;
  /** How often sending it has failed. */
  attempts: number;
  /** It isn't sent before this time. */
  retryAt: number;
  /** "failed" waits for the listener, the others go on by themselves. */
  state: 'aligning' | 'pending' | 'sending' | 'failed';
  /** The last failure: a code of the service, "HTTP_" and a status, "network", or "failed". */
  error: string | null;
  /** Told to the service when `point` is only as good as the playing time. */
  playingDuration: number | null;
};
