import { createHash, randomFillSync, randomUUID } from 'node:crypto';
import { performance } from 'node:perf_hooks';
import type { Contract } from '../contract/contract';
import type { ExpoStubs, TurboStubs } from '../script/nativeModules';
import { createAudioPlayerClass } from './audioPlayer';
import { readNetworkState } from './network';
import { getFrame, getPhysicalPixels, insets, screen } from './screen';

/** The answers of an ordinary phone to what React Native asks at every start. */
export const systemStubs: TurboStubs = {
  PlatformConstants: {
    getConstants: () => ({
      isTesting: false,
      reactNativeVersion: { major: 0, minor: 86, patch: 3, prerelease: null },
      Version: 35,
      Release: '15',
      Serial: 'unknown',
      Fingerprint: 'x',
      Model: 'Phone',
      Brand: 'generic',
      Manufacturer: 'generic',
      uiMode: 'normal',
      ServerHost: '',
    }),
    getAndroidID: () => 'id',
  },
  DeviceInfo: {
    getConstants: () => ({
      Dimensions: { windowPhysicalPixels: getPhysicalPixels(), screenPhysicalPixels: getPhysicalPixels() },
    }),
  },
  // The clock must run: otherwise every scroll view believes that it is moving, and ignores taps.
  NativePerformanceCxx: { now: () => performance.now() },
  AppState: {
    getConstants: () => ({ initialAppState: 'active' }),
    getCurrentAppState: (done) => done({ app_state: 'active' }),
  },
  Appearance: { getColorScheme: () => (screen.isDark ? 'dark' : 'light') },
  I18nManager: {
    getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' }),
  },
  SourceCode: { getConstants: () => ({ scriptURL: 'file:///android_asset/index.android.bundle' }) },
  RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: { insets, frame: getFrame() } }) },
};

const firebaseApp = {
  appConfig: { name: '[DEFAULT]', automaticDataCollectionEnabled: true },
  options: { apiKey: 'x', appId: 'x', projectId: 'x', messagingSenderId: '1' },
};

/** The phone's services for the app's libraries. */
export const serviceStubs: TurboStubs = {
  NativeRNFBTurboApp: {
    getConstants: () => ({ NATIVE_FIREBASE_APPS: [firebaseApp], FIREBASE_RAW_JSON: '{}' }),
  },
  NativeRNFBTurboMessaging: {
    getConstants: () => ({
      isAutoInitEnabled: true,
      isRegisteredForRemoteNotifications: true,
      isNotificationDelegationEnabled: false,
      isDeliveryMetricsExportToBigQueryEnabled: false,
    }),
    getToken: async () => 'push-token',
    hasPermission: async () => 1,
  },
};

const digest = (algorithm: string, text: string, { encoding }: { encoding: 'hex' | 'base64' }) =>
  createHash(algorithm.replace('-', '')).update(text).digest(encoding);

const permission = { canAskAgain: true, expires: 'never' };

export const createExpoStubs = ({ appConfig }: Contract): ExpoStubs => ({
  ExponentConstants: {
    constants: {
      manifest: JSON.stringify(appConfig),
      executionEnvironment: 'standalone',
      statusBarHeight: insets.top,
      deviceName: 'Phone',
      isHeadless: false,
      sessionId: 'session',
      systemVersion: '15',
      platform: { android: {} },
    },
  },
  ExpoLocalization: {
    getLocales: () => [
      {
        languageTag: 'en-US',
        languageCode: 'en',
        regionCode: 'US',
        textDirection: 'ltr',
        digitGroupingSeparator: ',',
        decimalSeparator: '.',
        measurementSystem: 'us',
        currencyCode: 'USD',
        currencySymbol: '$',
        languageScriptCode: null,
        temperatureUnit: 'fahrenheit',
      },
    ],
    getCalendars: () => [{ calendar: 'gregory', timeZone: 'UTC', uses24hourClock: true, firstWeekday: 1 }],
  },
  ExpoCrypto: {
    randomUUID,
    getRandomValues: (array: Uint8Array) => void randomFillSync(array),
    digestString: digest,
    digestStringAsync: digest,
    digest: (algorithm: string, output: Uint8Array, data: Uint8Array) =>
      output.set(createHash(algorithm.replace('-', '')).update(data).digest()),
  },
  ExpoNetwork: { getNetworkStateAsync: readNetworkState },
  ExpoNotificationPermissionsModule: {
    getPermissionsAsync: () => ({ status: 'undetermined', granted: false, ...permission }),
    requestPermissionsAsync: () => ({ status: 'granted', granted: true, ...permission }),
  },
  ExpoAudio: { AudioPlayer: createAudioPlayerClass() },
  ExpoWebBrowser: { openBrowserAsync: () => ({ type: 'opened' }) },
});
