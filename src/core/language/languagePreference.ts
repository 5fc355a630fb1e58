import { create } from 'zustand';
import { i18n, type UiLanguage } from '@/locales/i18n';
import { getDeviceLocales } from '@/platform/deviceLocales';
import { setPageLanguage } from '@/platform/pageLanguage';
import { readStartNote, writeStartNote } from '@/platform/startNotes';
import {
  isUiLanguagePreference,
  resolveFormattingLocale,
  resolveSystemUiLanguage,
  resolveUiLanguage,
  type UiLanguagePreference,
} from './uiLanguage';

/** What the listener chose, shared by both roots; null until the stored choice is known. */
export const useLanguagePreferenceStore = create<{ preference: UiLanguagePreference | null }>(() => ({
  preference: null,
}));

/** Shows the texts in this language from now on. */
export function switchLanguage(language: UiLanguage): void {
  if (i18n.language === language) return;
  void i18n.changeLanguage(language);
  setPageLanguage(language);
}

/** Changes the texts first, since components render as soon as the preference changes. */
export function applyLanguagePreference(preference: UiLanguagePreference): void {
  switchLanguage(resolveUiLanguage(preference, getDeviceLocales()));
  useLanguagePreferenceStore.setState({ preference });
  writeStartNote('language', preference);
}

// Texts may be needed before any root renders, for example by the error screen.
const noted = readStartNote('language');
if (isUiLanguagePreference(noted)) applyLanguagePreference(noted);
else switchLanguage(resolveSystemUiLanguage(getDeviceLocales()));

/** The locale for numbers and dates, for code outside components. */
export function getFormattingLocale(): string {
  const locales = getDeviceLocales();
  const { preference } = useLanguagePreferenceStore.getState();
  return resolveFormattingLocale(resolveUiLanguage(preference ?? 'system', locales), locales);
}
