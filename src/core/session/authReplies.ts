import type { ReplyEnvelope } from '@/core/client/records/common';
import { i18n } from '@/locales/i18n';

export type AuthTextKey =
  | 'auth.actionFailed'
  | 'auth.callbackFailed'
  | 'auth.errors.alreadyRegistered'
  | 'auth.errors.emailCode'
  | 'auth.errors.emailNotConfirmed'
  | 'auth.errors.invalidCode'
  | 'auth.errors.invalidCredentials'
  | 'auth.errors.magicLink'
  | 'auth.errors.passwordReset'
  | 'auth.errors.rateLimited'
  | 'auth.errors.signIn';

/** The service tells its refusals in English; each has a text of ours. */
const REFUSALS = new Map<string, AuthTextKey>([
  ['email not confirmed', 'auth.errors.emailNotConfirmed'],
  ['invalid login credentials', 'auth.errors.invalidCredentials'],
  ['token has expired or is invalid', 'auth.errors.invalidCode'],
  ['user already registered', 'auth.errors.alreadyRegistered'],
]);

/** An error whose message can be shown as it is. */
export const createAuthError = (key: AuthTextKey): Error => new Error(i18n.t(key));

/** Throws what a refused reply means to the listener; `fallback` where the service gives no known reason. */
export function requireActionSuccess(reply: ReplyEnvelope | null | undefined, fallback: AuthTextKey): void {
  if (!reply) throw createAuthError(fallback);
  if (reply.success) return;
  if (reply.errorCode === 'rate-limited') throw createAuthError('auth.errors.rateLimited');
  const reason = (reply.errorMessage ?? '').trim().toLowerCase();
  throw createAuthError(REFUSALS.get(reason) ?? fallback);
}
