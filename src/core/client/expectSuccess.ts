import type { ReplyEnvelope } from './records/common';

/**
 * Throws when the service refused in an ordinary reply: many calls answer 200 with `success: false`. Some answer with
 * nothing at all, which counts as done.
 */
export function expectSuccess(reply: unknown): void {
  const { success, errorCode, errorMessage } = (reply ?? {}) as Partial<ReplyEnvelope>;
  if (success !== false) return;
  if (errorMessage) throw new Error(errorMessage, { cause: reply });
  // The error code keeps the name of the reason from being shown to listeners.
  throw Object.assign(new Error(errorCode || 'The service refused', { cause: reply }), { code: 'ERR_REFUSED' });
}
