import type { ReplyEnvelope } from './records/common';

/**
 * Throws when the service refused in an ordinary reply: many calls answer 200 with `success: false`. Some answer with
 * nothing at all, which counts as done.
 */
export function expectSuccess(reply: unknown): void {
  const { success, errorCode, errorMessage } = (reply ?? {}) as Partial<ReplyEnvelope>;
  if (success === false) throw new Error(errorMessage || errorCode || 'The service refused', { cause: reply });
}
