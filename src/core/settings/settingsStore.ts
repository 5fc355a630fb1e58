import { createStore, type StoreApi } from 'zustand/vanilla';
import type { AccountSettings as WireSettings, ConfigReply } from '@/core/client/records/account';
import { refusedAs } from '@/core/client/refusal';
import { isRecord } from '@/core/content/readProperty';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import {
  DEFAULT_ACCOUNT_SETTINGS,
  DEFAULT_PLATFORM_SETTINGS,
  readAccountSettings,
  readConfigReply,
  toWireSetting,
  type SettingsValues,
  type PlatformSettings,
} from './accountSettings';

/** The time after which defaults are shown if the service has not answered. */
const SETTINGS_FALLBACK_TIMEOUT_MS = 5000;

const describeFailure = (name: keyof SettingsValues): string => i18n.t(`settings.saveFailed.${name}`);

export type SettingsSources = {
  fetchConfig: (signal: AbortSignal) => Promise<ConfigReply | undefined>;
  sendSetting: (setting: WireSettings) => Promise<unknown>;
  /** The copy of `translationOnly` on the device, used while the service cannot be reached. */
  readLocalCopy: () => Promise<unknown>;
  writeLocalCopy: (translationOnly: boolean) => Promise<void>;
  /** The copy of the settings that the first frame depends on, in the form of the service. */
  readFirstPage: () => Promise<unknown>;
  writeFirstPage: (settings: WireSettings) => Promise<void>;
};

type Change<Name extends keyof SettingsValues> = { value: SettingsValues[Name] };
type Changes = { [Name in keyof SettingsValues]?: Change<Name> };

export type SettingsState = {
  /** The last values from the service, or defaults; null before either is loaded. */
  stored: { account: SettingsValues; platform: PlatformSettings; fromServer: boolean } | null;
  /**
   * Which tab and sections the app showed last. It begins with them, so that the service's answer moves nothing. Null if
   * the device has none; undefined until they are read.
   */
  firstPage: Pick<SettingsValues, 'homePage' | 'homeSections'> | null | undefined;
  /** Values that are being saved. They show at once, and are removed if the service refuses them. */
  changes: Changes;
};

export type SettingsStore = {
  state: StoreApi<SettingsState>;
  /** Loads the settings, or loads them again. A load that still runs is ignored. */
  load: () => void;
  /** Loads the settings again if defaults are shown because the service did not answer. */
  replaceDefaults: () => void;
  /** Resolves once no load runs, whether it has worked or not. */
  whenLoaded: () => Promise<void>;
  save: <Name extends keyof SettingsValues>(name: Name, value: SettingsValues[Name]) => Promise<void>;
  /** Ends the store. Later results are ignored. */
  close: () => void;
};

/** The settings of one account, or of nobody. Each account gets its own store, so that they never mix. */
export function createSettingsStore(userId: string | null, sources: SettingsSources): SettingsStore {
  const state = createStore<SettingsState>(() => ({
    stored: null,
    firstPage: userId === null ? null : undefined,
    changes: {},
  }));
  let currentLoad = new AbortController();
  /** The end of the load that runs, if one does. */
  let loading: Promise<void> | null = null;
  let isOpen = true;
  /** The end of the last request for each setting. */
  const requests = new Map<keyof SettingsValues, Promise<unknown>>();

  const fallBack = async (signal: AbortSignal) => {
    const localCopy =
      userId === null
        ? null
        : await sources.readLocalCopy().catch((error) => noteFailure('settings: read the copy', error));
    if (signal.aborted || state.getState().stored) return;
    const account = { ...DEFAULT_ACCOUNT_SETTINGS, ...state.getState().firstPage, translationOnly: localCopy === true };
    state.setState({ stored: { account, platform: DEFAULT_PLATFORM_SETTINGS, fromServer: false } });
  };

  const loadFromService = async (signal: AbortSignal) => {
    const reply = await sources.fetchConfig(signal);
    if (signal.aborted) return;
    if (!reply) throw new Error('The service told no settings');
    const { account, platform } = readConfigReply(reply);
    state.setState({ stored: { account, platform, fromServer: true } });
    if (userId === null) return;
    keepLocalCopy(account.translationOnly);
    keepFirstPage(account);
  };

  const readFirstPage = async (signal: AbortSignal) => {
    if (state.getState().firstPage !== undefined) return;
    const settings = await sources
      .readFirstPage()
      .catch((error) => noteFailure('settings: read the first page', error));
    if (signal.aborted) return;
    if (!isRecord(settings)) return state.setState({ firstPage: null });
    const { homePage, homeSections } = readAccountSettings(settings);
    state.setState({ firstPage: { homePage, homeSections } });
  };

  const keepFirstPage = ({ homePage, homeSections }: SettingsValues) =>
    void sources
      .writeFirstPage({ ...toWireSetting('homePage', homePage), ...toWireSetting('homeSections', homeSections) })
      .catch((error) => noteFailure('settings: keep the first page', error));

  const keepLocalCopy = (translationOnly: boolean) =>
    void sources.writeLocalCopy(translationOnly).catch((error) => noteFailure('settings: keep a copy', error));

  const endChange = (name: keyof SettingsValues, change: Change<keyof SettingsValues>) => {
    const { [name]: latest, ...others } = state.getState().changes;
    if (latest === change) state.setState({ changes: others });
  };

  /**
   * One request at a time for each setting, so that the service hears the last choice last. Resolves to false if
   * nothing was sent, since the listener has chosen again.
   */
  const send = async <Name extends keyof SettingsValues>(name: Name, change: Change<Name>): Promise<boolean> => {
    const before = requests.get(name);
    if (before) await before;
    if (!isOpen || state.getState().changes[name] !== change) return false;
    await sources.sendSetting(toWireSetting(name, change.value)).catch(refusedAs(describeFailure(name)));
    return true;
  };

  const load = () => {
    currentLoad.abort();
    currentLoad = new AbortController();
    isOpen = true;
    const { signal } = currentLoad;
    const timer = setTimeout(() => void fallBack(signal), SETTINGS_FALLBACK_TIMEOUT_MS);
    signal.addEventListener('abort', () => clearTimeout(timer));
    void readFirstPage(signal);
    const ending = loadFromService(signal)
      .catch((error) => {
        if (!signal.aborted) noteFailure('settings: load', error);
        return fallBack(signal);
      })
      .finally(() => {
        clearTimeout(timer);
        if (loading === ending) loading = null;
      });
    loading = ending;
  };

  return {
    state,
    load,
    replaceDefaults() {
      if (state.getState().stored?.fromServer === false) load();
    },
    async whenLoaded() {
      while (loading) await loading; // it may have started again
    },
    async save(name, value) {
      const { stored, changes } = state.getState();
      if (!isOpen || userId === null || !stored?.fromServer) return;
      const change = { value };
      state.setState({ changes: { ...changes, [name]: change } });
      const request = send(name, change);
      requests.set(
        name,
        request.catch(() => {}),
      );
      try {
        if (!(await request)) return;
      } catch (error) {
        if (!isOpen) return;
        endChange(name, change);
        throw error;
      }
      if (name === 'translationOnly') keepLocalCopy(value as boolean);
      const latest = state.getState().stored;
      if (latest) {
        const account = { ...latest.account, [name]: value };
        state.setState({ stored: { ...latest, account } });
        keepFirstPage(account);
      }
      endChange(name, change);
      // What it brings may be older than this change.
      if (isOpen && loading) load();
    },
    close() {
      isOpen = false;
      currentLoad.abort();
    },
  };
}
