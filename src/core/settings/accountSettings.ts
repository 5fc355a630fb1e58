import type { AccountSettings as WireSettings, ConfigReply } from '@/core/client/records/account';
import type { LanguageValue } from '@/core/client/records/common';
import { DEFAULT_HOME_SECTIONS, normalizeHomeSections, toWireSections, type HomeSection } from './homeSections';
import { getTranslationLanguage } from './translationLanguages';

/** The settings that the service stores for the account, the same on all devices. */
export type SettingsValues = {
  /** The language of automatic translations. */
  autoTranslation: LanguageValue | 'Disabled';
  /** Whether translations are shown without the original text. */
  translationOnly: boolean;
  /** The tab that opens first; "Trending" is Home. */
  homePage: 'Library' | 'Trending';
  homeSections: HomeSection[];
  /** Whether the screen stays awake while playing. */
  keepAwake: boolean;
};

/** Settings of the service itself, from the same reply. */
export type PlatformSettings = {
  announcement: NonNullable<ConfigReply['platform']['announcement']> | null;
  disableYouTubeTranscribe: boolean;
};

export const DEFAULT_ACCOUNT_SETTINGS: SettingsValues = {
  autoTranslation: 'Disabled',
  translationOnly: false,
  homePage: 'Trending',
  homeSections: DEFAULT_HOME_SECTIONS,
  keepAwake: false,
};
export const DEFAULT_PLATFORM_SETTINGS: PlatformSettings = { announcement: null, disableYouTubeTranscribe: false };

/** Throws if one of the two objects is missing. A value of the wrong type is read as its default. */
export function readConfigReply({ user, platform }: ConfigReply): {
  account: SettingsValues;
  platform: PlatformSettings;
} {
  return {
    account: readAccountSettings(user.settings),
    platform: {
      announcement: platform.announcement ?? null,
      disableYouTubeTranscribe: platform.disableYouTubeTranscribe === true,
    },
  };
}

export const readAccountSettings = (settings: WireSettings): SettingsValues => ({
  autoTranslation: getTranslationLanguage(settings['t/ad'] ?? '')?.value ?? 'Disabled',
  translationOnly: settings['t/to'] === true,
  homePage: settings.hp === 'Library' ? 'Library' : 'Trending',
  homeSections: normalizeHomeSections(settings['td/ss']),
  keepAwake: settings['pb/ka'] === true,
});

/** One setting in the form in which it is sent. */
export function toWireSetting<Name extends keyof SettingsValues>(
  name: Name,
  value: SettingsValues[Name],
): WireSettings {
  const wire: { [Each in keyof SettingsValues]: (value: SettingsValues[Each]) => WireSettings } = {
    autoTranslation: (language) => ({ 't/ad': language }),
    translationOnly: (isOnly) => ({ 't/to': isOnly }),
    homePage: (page) => ({ hp: page }),
    homeSections: (sections) => ({ 'td/ss': toWireSections(sections) }),
    keepAwake: (isAwake) => ({ 'pb/ka': isAwake }),
  };
  return wire[name](value);
}
