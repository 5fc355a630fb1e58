import { ApiError } from '@/core/client/apiError';
import { RefusalError } from '@/core/client/refusal';
import { i18n } from '@/locales/i18n';

/** The text for the user about a failure: the error's own message if it was written for users, else the fallback. */
export function getUserFacingMessage(failure: unknown, fallback: string): string {
  if (!(failure instanceof Error)) return fallback;
  if (isStorageFull(failure)) return i18n.t('common.storageFull');
  return (!isTechnical(failure) && failure.message) || fallback;
}

/** The database and the phone's files say it in their own words. */
export const isStorageFull = (failure: unknown): boolean =>
  failure instanceof Error && /disk is full|No space left/.test(failure.message);

/** Messages of the service, the script engine, its parser and the phone's modules. They are not written for users. */
const isTechnical = (failure: Error & { code?: unknown }) =>
  failure instanceof ApiError ||
  (failure instanceof RefusalError && failure.text === null) ||
  failure instanceof TypeError ||
  failure instanceof SyntaxError ||
  String(failure.code).startsWith('ERR_');
