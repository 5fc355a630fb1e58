import Constants from 'expo-constants';
import { Platform } from 'react-native';

/** What the build has stored about the app. Any part may be missing. */
export type AppConfiguration = {
  version?: string;
  scheme?: string | string[];
  android?: { versionCode?: number };
};

export const appConfiguration: AppConfiguration = Constants.expoConfig ?? {};

export const getAppBuildNumber = ({ android }: AppConfiguration, fallback = ''): string =>
  android?.versionCode?.toString() ?? fallback;

/** "1.4.0(120)": the form in which the feedback forms sort versions. */
export function getFeedbackVersionLabel(configuration: AppConfiguration, fallback = 'unknown'): string {
  const build = getAppBuildNumber(configuration);
  return (configuration.version ?? fallback) + (build && `(${build})`);
}

/** "android 36". */
export const getDiagnosticPlatformLabel = (platform = 'android', version: unknown = Platform.Version): string =>
  [platform, String(version ?? '').trim()].filter(Boolean).join(' ');
