import { i18n } from '@/locales/i18n';

type FailureKey =
  | 'downloads.failedDescription'
  | `downloads.errors.${'audioUnavailable' | 'cannotResume' | 'chooseItem' | 'incomplete' | 'signIn' | 'textUnavailable'}`;

/** A failure whose message is written for the listener. */
export class DownloadFailure extends Error {
  name = 'DownloadFailure';
  constructor(key: FailureKey, options?: ErrorOptions) {
    super(i18n.t(key), options);
  }
}

/** The text that is shown and stored for a failure. */
export const getErrorMessage = (error: unknown): string =>
  error instanceof DownloadFailure ? error.message : i18n.t('downloads.failedDescription');
