import { getTranslationLanguage } from '@/core/settings/translationLanguages';
import { textOf } from '@/locales/i18n';

/** The language as the app's own language names it; one that it has no name for stands as it came. */
export function getLanguageLabel(language: string): string {
  return textOf('common.languages', language) ?? language;
}

/** The same where both kinds of Chinese stand in one list. */
export function getLocalLanguageName(language: string): string {
  return textOf('translation.languageNames', language) ?? getTranslationLanguage(language)?.displayName ?? language;
}
