import { createContext, useContext, useEffect, useLayoutEffect, useMemo, type ReactNode } from 'react';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import {
  DEVICE_SCOPE,
  getLocalPreference,
  setLocalPreference,
  subscribeLocalPreference,
} from '@/core/preferences/localPreferences';
import type { UiLanguage } from '@/locales/i18n';
import { noteFailure } from '@/core/noteFailure';
import { useDeviceLocales } from '@/platform/deviceLocales';
import {
  applyLanguagePreference,
  getFormattingLocale,
  switchLanguage,
  useLanguagePreferenceStore,
} from './languagePreference';
import {
  isUiLanguagePreference,
  resolveFormattingLocale,
  resolveUiLanguage,
  type UiLanguagePreference,
} from './uiLanguage';

const KEY = 'interface.language';

type LanguageContextValue = {
  /** What the screens show. */
  language: UiLanguage;
  preference: UiLanguagePreference;
  /** The locale tag for numbers and dates. */
  formattingLocale: string;
  /** Switches at once; rejects when the choice can't be stored. */
  setPreference: (preference: UiLanguagePreference) => Promise<void>;
};

const LanguageContext = createContext<LanguageContextValue | null>(null);

/** Shows nothing until the stored language is known. Otherwise the first screen might appear in another language. */
export function LanguageProvider({ children }: { children: ReactNode }) {
  const database = useDatabase();
  const locales = useDeviceLocales();
  const preference = useLanguagePreferenceStore((state) => state.preference);
  const language = resolveUiLanguage(preference ?? 'system', locales);
  const formattingLocale = resolveFormattingLocale(language, locales);

  useStoredPreference();
  // The languages of the device may change while the app runs. Switch before the frame is drawn, so that it never mixes
  // two languages.
  useLayoutEffect(() => {
    if (preference) switchLanguage(language);
  }, [language, preference]);

  const value = useMemo(
    () =>
      preference && {
        language,
        preference,
        formattingLocale,
        async setPreference(chosen: UiLanguagePreference) {
          applyLanguagePreference(chosen);
          await setLocalPreference(database, DEVICE_SCOPE, KEY, chosen);
        },
      },
    [database, formattingLocale, language, preference],
  );
  return value && <LanguageContext.Provider value={value}>{children}</LanguageContext.Provider>;
}

/** Reads the stored choice, unless the other root or the listener has set it meanwhile. */
function useStoredPreference(): void {
  const database = useDatabase();
  useEffect(() => {
    let isMounted = true;
    const apply = (stored: unknown) => applyLanguagePreference(isUiLanguagePreference(stored) ? stored : 'system');
    const isUnknown = () => useLanguagePreferenceStore.getState().preference === null;

    if (isUnknown())
      void getLocalPreference(database, DEVICE_SCOPE, KEY)
        .catch((error) => noteFailure(`preferences: read ${KEY}`, error))
        .then((stored) => {
          if (isMounted && isUnknown()) apply(stored);
        });
    const unsubscribe = subscribeLocalPreference(DEVICE_SCOPE, KEY, apply);
    return () => {
      isMounted = false;
      unsubscribe();
    };
  }, [database]);
}

export function useLanguage(): LanguageContextValue {
  const value = useContext(LanguageContext);
  if (!value) throw new Error('useLanguage must be used inside LanguageProvider');
  return value;
}

export function useFormattingLocale(): string {
  return useContext(LanguageContext)?.formattingLocale ?? getFormattingLocale();
}
