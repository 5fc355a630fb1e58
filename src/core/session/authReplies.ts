import { RefusalError } from '@/core/client/refusal';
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

/** The reasons of refusals, which the service gives in English, and our texts for them. */
const REFUSALS = new Map<string, AuthTextKey>([
  ['email not confirmed', 'auth.errors.emailNotConfirmed'],
  ['invalid login credentials', 'auth.errors.invalidCredentials'],
  ['token has expired or is invalid', 'auth.errors.invalidCode'],
  ['user already registered', 'auth.errors.alreadyRegistered'],
]);

/** An error whose message can be shown to the listener. */
export const createAuthError = (key: AuthTextKey): Error => new Error(i18n.t(key));

/** For `catch`: replaces a refusal by an error with the listener's text. `fallback` is the text for unknown reasons. */
export const tellRefusal =
  (fallback: AuthTextKey) =>
  (error: unknown): never => {
    if (!(error instanceof RefusalError)) throw error;
    if (error.code === 'rate-limited') throw createAuthError('auth.errors.rateLimited');
    const reason = (error.text ?? '').trim().toLowerCase();
    throw createAuthError(REFUSALS.get(reason) ?? fallback);
  };
