import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/** One captured moment, from the native audio module or from the app itself. */
export type ClipCapture = z.infer<typeof clipCaptureSchema>;

export const clipCaptureSchema = onFirstUse(() =>
  z.object({
    /** Identifies the clip here and on the service. Sent twice, it still makes one clip. */
    requestId: z.uuid(),
    userId: z.string().min(1),
    episodeId: z.string().min(1),
    episodeTitle: z.string(),
    /** Names one load of an item, so that an ad detection that ends later is matched with its clips. */
    sessionId: z.string(),
    /** Seconds of playing time. */
    position: z.number().min(0),
    createdAt: z.number(),
    /** The state of ad detection at the capture. */
    alignmentStatus: z.enum(['detecting', 'done', 'not-needed', 'unavailable']),
    alignment: z.unknown().optional(),
    /** Seconds of the audio that played. */
    playingDuration: z.number().positive().nullish(),
  }),
);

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
  /** Earliest time of the next attempt. */
  retryAt: number;
  /** Only "failed" needs the listener. The others continue without them. */
  state: 'aligning' | 'pending' | 'sending' | 'failed';
  /** The last failure: a code of the service, "HTTP_" and a status, "network", or "failed". */
  error: string | null;
  /** Sent along when `point` was not corrected for inserted ads. */
  playingDuration: number | null;
};
