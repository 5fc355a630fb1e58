import { UI_LANGUAGES, type UiLanguage } from '@/locales/i18n';

/** What a listener can choose, in the order of the language setting. */
export const UI_LANGUAGE_PREFERENCES = ['system', ...UI_LANGUAGES] as const;
export type UiLanguagePreference = (typeof UI_LANGUAGE_PREFERENCES)[number];

/** A locale as the device reports it. */
export type DeviceLocale = {
  languageTag: string;
  languageCode?: string | null;
  languageScriptCode?: string | null;
  regionCode?: string | null;
};

const TRADITIONAL_CHINESE_REGIONS = ['HK', 'MO', 'TW'];

export function isUiLanguagePreference(value: unknown): value is UiLanguagePreference {
  return UI_LANGUAGE_PREFERENCES.some((preference) => preference === value);
}

/** The interface language that a device locale asks for, or null when the app doesn't speak it. */
function matchUiLanguage(locale: DeviceLocale): UiLanguage | null {
  const [tagLanguage = '', ...subtags] = locale.languageTag.split(/[-_]/);
  const language = (locale.languageCode || tagLanguage).toLowerCase();
  if (language !== 'zh') return UI_LANGUAGES.find((known) => known === language) ?? null;

  // A script decides without the region, since Hong Kong has readers of both scripts.
  const script = locale.languageScriptCode || subtags.find((subtag) => subtag.length === 4);
  if (script) return script.toLowerCase() === 'hant' ? 'zh-Hant' : 'zh-Hans';
  const region = subtags.find((subtag) => subtag.length === 2) || locale.regionCode;
  return region && TRADITIONAL_CHINESE_REGIONS.includes(region.toUpperCase()) ? 'zh-Hant' : 'zh-Hans';
}

export function resolveSystemUiLanguage(locales: readonly DeviceLocale[]): UiLanguage {
  for (const locale of locales) {
    const language = matchUiLanguage(locale);
    if (language) return language;
  }
  return 'en';
}

export function resolveUiLanguage(preference: UiLanguagePreference, locales: readonly DeviceLocale[]): UiLanguage {
  return preference === 'system' ? resolveSystemUiLanguage(locales) : preference;
}

/**
 * The locale for numbers and dates. The first locale of the device, with its regional forms, if it has the same
 * language.
 */
export function resolveFormattingLocale(language: UiLanguage, locales: readonly DeviceLocale[]): string {
  const [first] = locales;
  return first && matchUiLanguage(first) === language && canFormat(first.languageTag) ? first.languageTag : language;
}

/** Formatters throw on an invalid tag such as "en-US@posix", which browsers give on machines without a language. */
function canFormat(languageTag: string): boolean {
  try {
    Intl.getCanonicalLocales(languageTag);
    return true;
  } catch {
    return false;
  }
}
