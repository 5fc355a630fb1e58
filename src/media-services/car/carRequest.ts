import { z } from 'zod';

const LONGEST_WAIT_MS = 20_000;
/** Home and search are answered without the parts that take longer. */
export const PART_WAIT_MS = 5000;

/** What the car asks, as the native module hands it over. */
export type CarRequest = z.infer<typeof carRequestSchema>;

export const carRequestSchema = z.object({
  /** Comes back with the reply. */
  requestId: z.string(),
  /** Milliseconds since the epoch. Later the car has stopped waiting. */
  expiresAt: z.number().default(() => Date.now() + LONGEST_WAIT_MS),
  operation: z.enum(['browse', 'item', 'search', 'play', 'resume', 'pause', 'next', 'previous', 'save', 'rate']),
  /** The node of the catalogue that it is about. */
  mediaId: z.string().max(1024).default('root'),
  query: z.string().max(200).default(''),
  page: z.int().min(0).max(10_000).default(0),
  pageSize: z.int().min(1).default(200),
  /** Without one the next of the car's speeds is meant. */
  rate: z.number().optional(),
});
