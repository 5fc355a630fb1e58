import type { TFunction } from 'i18next';
import { getTranslationLanguage } from '@/core/settings/translationLanguages';

/** What the menu says beside "Translate": the language, and whether the original stands with it. */
export function formatTranslationActionDetail(language: string, translationOnly: boolean, t: TFunction): string {
  if (language === 'Original') return t('common.original');
  const name = getTranslationLanguage(language)?.displayName ?? language;
  return `${name} · ${t(translationOnly ? 'translation.modeOnly' : 'translation.modeBilingual')}`;
}
