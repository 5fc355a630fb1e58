import { isRecord } from '../content/readProperty';
import { ApiError } from './apiError';
import type { ReplyEnvelope } from './records/common';

export type Refusal = ReplyEnvelope & { success: false; errorCode: string };

/** The service's reason inside a failed request; null for every other failure. Some calls answer 200 with the same. */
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

/** For `catch`: puts a refusal of the service into the words of what failed; any other failure passes as it is. */
export const refusedAs =
  (message: string) =>
  (error: unknown): never => {
    throw error instanceof ApiError ? new Error(message, { cause: error }) : error;
  };
