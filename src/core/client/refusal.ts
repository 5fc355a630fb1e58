import { isRecord } from '../content/readProperty';
import { ApiError } from './apiError';
import type { ReplyEnvelope } from './records/common';

export type Refusal = ReplyEnvelope & { success: false; errorCode: string };

/**
 * The reason of a refused request; null for any other failure. Some calls refuse with the same object in a 200 reply.
 */
export function readRefusal(error: unknown): Refusal | null {
  const body = error instanceof ApiError ? error.body : null;
  if (!isRecord(body) || body.success !== false || typeof body.errorCode !== 'string') return null;
  const { errorCode, errorMessage, result } = body;
  return {
    errorCode,
    errorMessage: typeof errorMessage === 'string' ? errorMessage : undefined,
    result,
    success: false,
  };
}

/** Whether `expectSuccess` has thrown this: the service refused in an ordinary reply. */
export const isRefusedReply = (error: unknown): boolean =>
  error instanceof Error && isRecord(error.cause) && error.cause.success === false;

/**
 * For `catch`: replaces a refusal of the service by an error with this message. Other failures are thrown unchanged.
 */
export const refusedAs =
  (message: string) =>
  (error: unknown): never => {
    throw error instanceof ApiError || isRefusedReply(error) ? new Error(message, { cause: error }) : error;
  };
