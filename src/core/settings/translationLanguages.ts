import type { LanguageValue } from '@/core/client/records/common';

export type TranslationLanguage = {
  englishName: string;
  shortLabel: string;
  /** The name that the service uses: in settings, in paths and as the key of translation states. */
  value: LanguageValue;
  /** The language's own name. */
  displayName: string;
};

/** The languages into which the service translates episodes, in the order of the menus. */
export const translationLanguages: readonly TranslationLanguage[] = [
  { englishName: 'English', shortLabel: 'EN', value: 'English', displayName: 'English' },
  { englishName: 'Simplified Chinese', shortLabel: '简', value: 'Chinese', displayName: '简体中文' },
  { englishName: 'Traditional Chinese', shortLabel: '繁', value: 'Traditional Chinese', displayName: '繁體中文' },
  { englishName: 'Japanese', shortLabel: 'JP', value: 'Japanese', displayName: '日本語' },
  { englishName: 'Korean', shortLabel: 'KO', value: 'Korean', displayName: '한국어' },
  { englishName: 'Czech', shortLabel: 'CS', value: 'Czech', displayName: 'Čeština' },
  { englishName: 'French', shortLabel: 'FR', value: 'French', displayName: 'Français' },
  { englishName: 'German', shortLabel: 'DE', value: 'German', displayName: 'Deutsch' },
  { englishName: 'Hindi', shortLabel: 'HI', value: 'Hindi', displayName: 'हिन्दी' },
  { englishName: 'Polish', shortLabel: 'PL', value: 'Polish', displayName: 'Polski' },
  { englishName: 'Portuguese', shortLabel: 'PT', value: 'Portuguese', displayName: 'Português' },
  { englishName: 'Russian', shortLabel: 'RU', value: 'Russian', displayName: 'Русский' },
  { englishName: 'Spanish', shortLabel: 'ES', value: 'Spanish', displayName: 'Español' },
];

export function getTranslationLanguage(value: string): TranslationLanguage | undefined {
  return translationLanguages.find((entry) => entry.value === value);
}
