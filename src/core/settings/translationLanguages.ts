import type { LanguageValue } from '@/core/client/records/common';

export type TranslationLanguage = {
  shortLabel: string;
  /** The name that the service uses: in settings, in paths and as the key of translation states. */
  value: LanguageValue;
  /** The language's own name. */
  displayName: string;
};

/** The languages into which the service translates episodes, in the order of the menus. */
export const translationLanguages: readonly TranslationLanguage[] = [
  { shortLabel: 'EN', value: 'English', displayName: 'English' },
  { shortLabel: '简', value: 'Chinese', displayName: '简体中文' },
  { shortLabel: '繁', value: 'Traditional Chinese', displayName: '繁體中文' },
  { shortLabel: 'JP', value: 'Japanese', displayName: '日本語' },
  { shortLabel: 'KO', value: 'Korean', displayName: '한국어' },
  { shortLabel: 'CS', value: 'Czech', displayName: 'Čeština' },
  { shortLabel: 'FR', value: 'French', displayName: 'Français' },
  { shortLabel: 'DE', value: 'German', displayName: 'Deutsch' },
  { shortLabel: 'HI', value: 'Hindi', displayName: 'हिन्दी' },
  { shortLabel: 'PL', value: 'Polish', displayName: 'Polski' },
  { shortLabel: 'PT', value: 'Portuguese', displayName: 'Português' },
  { shortLabel: 'RU', value: 'Russian', displayName: 'Русский' },
  { shortLabel: 'ES', value: 'Spanish', displayName: 'Español' },
];

export function getTranslationLanguage(value: string): TranslationLanguage | undefined {
  return translationLanguages.find((entry) => entry.value === value);
}
