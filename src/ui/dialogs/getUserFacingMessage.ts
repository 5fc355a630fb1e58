import { ApiError } from '@/core/client/apiError';

/** What to tell the user about a failure: its own words when they were written for people, else the fallback. */
export function getUserFacingMessage(failure: unknown, fallback: string): string {
  // The service's own words, and those of the runtime ("Network request failed"), are not for users.
  if (failure instanceof ApiError || failure instanceof TypeError) return fallback;
  return failure instanceof Error && failure.message ? failure.message : fallback;
}
