import { getTranslationLanguage } from '@/core/settings/translationLanguages';
import { textOf } from '@/locales/i18n';

/** The name of a language in the interface language. A language without a name is shown as it came. */
export function getLanguageLabel(language: string): string {
  return textOf('common.languages', language) ?? language;
}

/** The same for lists that hold both Simplified and Traditional Chinese. */
export function getLocalLanguageName(language: string): string {
  return textOf('translation.languageNames', language) ?? getTranslationLanguage(language)?.displayName ?? language;
}
