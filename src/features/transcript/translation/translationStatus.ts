import type { TranslationStatusMap } from '@/core/client/records/episodes';
import { textOf } from '@/locales/i18n';

export type TranslationStatus = NonNullable<TranslationStatusMap[keyof TranslationStatusMap]>;

/** Asked for and neither ready nor failed. */
export function isTranslationInProgress(translation: TranslationStatus | null | undefined): boolean {
  return translation != null && translation.status !== 'done' && translation.status !== 'failed';
}

/** The language as the app's own language names it; one that it has no name for stands as it came. */
export function getLanguageLabel(language: string): string {
  return textOf('common.languages', language) ?? language;
}
