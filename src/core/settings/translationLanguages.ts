export type TranslationLanguage = {
  englishName: string;
  shortLabel: string;
  /** The service's name of the language: in settings, in request paths and as the key of translation states. */
  value: string;
  /** The language's own name. */
  displayName: string;
};

const language = (
  englishName: string,
  shortLabel: string,
  displayName: string,
  value = englishName,
): TranslationLanguage => ({ englishName, shortLabel, value, displayName });

/** The languages into which the service translates episodes, in the order of the menus. */
export const translationLanguages: readonly TranslationLanguage[] = [
  language('English', 'EN', 'English'),
  language('Simplified Chinese', '简', '简体中文', 'Chinese'),
  language('Traditional Chinese', '繁', '繁體中文'),
  language('Japanese', 'JP', '日本語'),
  language('Korean', 'KO', '한국어'),
  language('Czech', 'CS', 'Čeština'),
  language('French', 'FR', 'Français'),
  language('German', 'DE', 'Deutsch'),
  language('Hindi', 'HI', 'हिन्दी'),
  language('Polish', 'PL', 'Polski'),
  language('Portuguese', 'PT', 'Português'),
  language('Russian', 'RU', 'Русский'),
  language('Spanish', 'ES', 'Español'),
];

export function getTranslationLanguage(value: string): TranslationLanguage | undefined {
  return translationLanguages.find((entry) => entry.value === value);
}
