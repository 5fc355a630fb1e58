import type { SQLiteDatabase } from 'expo-sqlite';
import { useEffect, useMemo, type ReactNode } from 'react';
import { useStore } from 'zustand';
import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { createRuntimeContext } from '@/core/runtimeContext';
import { useAuth } from '@/core/session/AuthProvider';
import { subscribeNetworkState } from '@/platform/networkState';
import {
  DEFAULT_ACCOUNT_SETTINGS,
  DEFAULT_PLATFORM_SETTINGS,
  type SettingsValues,
  type PlatformSettings,
} from './accountSettings';
import { normalizeHomeSections, toWireSections, type HomeSection } from './homeSections';
import { createSettingsStore, type SettingsSources, type SettingsState, type SettingsStore } from './settingsStore';

type SettingsContextValue = SettingsValues &
  PlatformSettings & {
    /** Neither the account's settings nor their defaults are loaded yet. */
    loading: boolean;
    /** `homePage` and `homeSections` are the account's, perhaps as the last start left them. */
    knowsFirstPage: boolean;
    /** What the last start stored on the device has been read, if there is anything. This takes milliseconds. */
    hasReadFirstPage: boolean;
    /** The values came from the service. Defaults cannot be changed. */
    synced: boolean;
    /** Loads the settings again: another device may have changed them. */
    refreshSettings: () => void;
    /** Loads the settings again if defaults are shown because the service did not answer. */
    reloadSettings: () => void;
    /** The newest sections: if the settings are being loaded, it waits for them. */
    readHomeSections: () => Promise<HomeSection[]>;
    /** Each change shows at once. If the service refuses it, the old value returns and the promise rejects. */
    setAutoTranslation: (value: SettingsValues['autoTranslation']) => Promise<void>;
    setHomePage: (value: SettingsValues['homePage']) => Promise<void>;
    setHomeSections: (sections: HomeSection[]) => Promise<void>;
    setKeepAwake: (value: boolean) => Promise<void>;
    setTranslationOnly: (value: boolean) => Promise<void>;
  };

const SettingsContext = createRuntimeContext<SettingsContextValue>();

/** Mounted once, in the media root. */
export function SettingsProvider({ children }: { children: ReactNode }) {
  const database = useDatabase();
  const userId = useAuth().user?.id ?? null;
  const store = useMemo(() => createSettingsStore(userId, createSources(database, userId)), [database, userId]);
  const state = useStore(store.state);

  useEffect(() => {
    store.load();
    // After a start without network, the account's settings replace the defaults as soon as there is one.
    const unsubscribe = subscribeNetworkState((isConnected) => {
      if (isConnected) store.replaceDefaults();
    });
    return () => {
      unsubscribe();
      store.close();
    };
  }, [store]);

  const value = useMemo(() => createValue(store, state), [store, state]);
  return <SettingsContext.Provider value={value}>{children}</SettingsContext.Provider>;
}

export function useSettings(): SettingsContextValue {
  const value = SettingsContext.useValue();
  if (!value) throw new Error('useSettings must be used inside SettingsProvider');
  return value;
}

export const useOptionalSettings = SettingsContext.useValue;

function getShown({ stored, firstPage, changes }: SettingsState): SettingsValues {
  const shown = { ...(stored?.account ?? { ...DEFAULT_ACCOUNT_SETTINGS, ...firstPage }) };
  for (const [name, change] of Object.entries(changes)) Object.assign(shown, { [name]: change.value });
  return shown;
}

function createValue(store: SettingsStore, state: SettingsState): SettingsContextValue {
  const { stored, firstPage } = state;
  return {
    ...getShown(state),
    ...(stored?.platform ?? DEFAULT_PLATFORM_SETTINGS),
    loading: stored === null,
    knowsFirstPage: Boolean(stored ?? firstPage),
    hasReadFirstPage: stored !== null || firstPage !== undefined,
    synced: stored?.fromServer === true,
    refreshSettings: () => {
      if (stored) store.load(); // otherwise the first load still runs
    },
    reloadSettings: store.replaceDefaults,
    readHomeSections: async () => {
      await store.whenLoaded();
      return getShown(store.state.getState()).homeSections;
    },
    setAutoTranslation: (value) => store.save('autoTranslation', value),
    setHomePage: (value) => store.save('homePage', value),
    setHomeSections: (sections) => store.save('homeSections', normalizeHomeSections(toWireSections(sections))),
    setKeepAwake: (value) => store.save('keepAwake', value),
    setTranslationOnly: (value) => store.save('translationOnly', value),
  };
}

const LOCAL_COPY_KEY = 'translation.translationOnly';
const FIRST_PAGE_KEY = 'settings.firstPage';

const createSources = (database: SQLiteDatabase, userId: string | null): SettingsSources => ({
  fetchConfig: async (signal) => (await apiClient.GET('/api/no-auth/config', { signal })).data,
  sendSetting: (settings) =>
    sendChange(
      () => apiClient.PUT('/api/user/config', { body: { settings } }),
      async () => {
        const stored = (await apiClient.GET('/api/no-auth/config')).data.user.settings;
        return JSON.stringify({ ...stored, ...settings }) === JSON.stringify(stored);
      },
    ),
  readLocalCopy: async () => userId && getLocalPreference(database, userId, LOCAL_COPY_KEY),
  writeLocalCopy: async (translationOnly) => {
    if (userId) await setLocalPreference(database, userId, LOCAL_COPY_KEY, translationOnly);
  },
  readFirstPage: async () => userId && getLocalPreference(database, userId, FIRST_PAGE_KEY),
  writeFirstPage: async (settings) => {
    if (userId) await setLocalPreference(database, userId, FIRST_PAGE_KEY, settings);
  },
});
