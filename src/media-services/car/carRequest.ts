import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

const LONGEST_WAIT_MS = 20_000;
/** Home and search leave out each part that takes longer. */
export const PART_WAIT_MS = 5000;

/** A request of the car, as the native module gives it. */
export type CarRequest = z.infer<typeof carRequestSchema>;

export const carRequestSchema = onFirstUse(() =>
  z.object({
    /** The reply names it. */
    requestId: z.string(),
    /** When the car stops waiting, in milliseconds since the epoch. */
    expiresAt: z.number().default(() => Date.now() + LONGEST_WAIT_MS),
    operation: z.enum(['browse', 'item', 'search', 'play', 'resume', 'pause', 'next', 'previous', 'save', 'rate']),
    /** A node of the catalogue (see `CarMediaId`). */
    mediaId: z.string().max(1024).default('root'),
    query: z.string().max(200).default(''),
    page: z.int().min(0).max(10_000).default(0),
    pageSize: z.int().min(1).default(200),
    /** If it is missing, the next of the car's speeds is chosen. */
    rate: z.number().optional(),
  }),
);
