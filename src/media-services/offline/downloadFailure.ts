import { i18n } from '@/locales/i18n';
import { isStorageFull } from '@/ui/dialogs/getUserFacingMessage';

type FailureKey =
  | 'common.storageFull'
  | 'downloads.failedDescription'
  | `downloads.errors.${'audioUnavailable' | 'cannotResume' | 'chooseItem' | 'incomplete' | 'signIn' | 'textUnavailable'}`;

/** A failure whose message is written for the listener. */
export class DownloadFailure extends Error {
  name = 'DownloadFailure';
  constructor(key: FailureKey, options?: ErrorOptions) {
    super(i18n.t(key), options);
  }
}

/** Most messages of the system are not for the listener. A full disk is named, since only the listener can help there. */
export const toDownloadFailure = (cause: unknown): DownloadFailure =>
  cause instanceof DownloadFailure
    ? cause
    : new DownloadFailure(isStorageFull(cause) ? 'common.storageFull' : 'downloads.failedDescription', { cause });

/** The text that is shown and stored for a failure. */
export const getErrorMessage = (error: unknown): string => toDownloadFailure(error).message;
