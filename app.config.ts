import type { ConfigContext, ExpoConfig } from 'expo/config';

type Variant = 'production' | 'beta';
const variant: Variant = process.env.APP_VARIANT === 'production' ? 'production' : 'beta';
const scheme = variant === 'production' ? 'ai.sonivex' : 'ai.sonivex.beta';

const siteHost = new URL(process.env.SITE_URL ?? 'https://www.example.com').host;

/** Build settings reach the script this way; each has a default in src/core/resolveRuntimeConfig.ts. */
const extra = {
  appVariant: variant,
  apiUrl: process.env.API_URL,
  clientWord: process.env.CLIENT_WORD,
  androidDistribution: process.env.ANDROID_DISTRIBUTION,
  androidUpdateChannel: process.env.ANDROID_UPDATE_CHANNEL,
  pushEnabled: process.env.PUSH_ENABLED === '1',
  authServiceUrl: process.env.AUTH_SERVICE_URL,
  authServicePublishableKey: process.env.AUTH_SERVICE_PUBLISHABLE_KEY,
  objectStorageHost: process.env.OBJECT_STORAGE_HOST,
  appleDirectoryUrl: process.env.APPLE_DIRECTORY_URL,
  indexDirectoryUrl: process.env.INDEX_DIRECTORY_URL,
  feedbackFormUrl: process.env.FEEDBACK_FORM_URL,
  feedbackFormGeneral: process.env.FEEDBACK_FORM_GENERAL,
  feedbackFormEpisode: process.env.FEEDBACK_FORM_EPISODE,
  feedbackFormProcessing: process.env.FEEDBACK_FORM_PROCESSING,
  siteUrl: process.env.SITE_URL,
  supportEmail: process.env.SUPPORT_EMAIL,
  communityUrl: process.env.COMMUNITY_URL,
  mcpServerUrl: process.env.MCP_SERVER_URL,
  readwiseTokenUrl: process.env.READWISE_TOKEN_URL,
};

export default (_: ConfigContext): ExpoConfig => ({
  name: variant === 'production' ? 'Sonivex' : 'Sonivex Beta',
  slug: 'sonivex',
  version: '1.0.0',
  extra,
  scheme,
  platforms: ['android', 'web'],
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  android: {
    package: scheme,
    versionCode: 1,
    allowBackup: false,
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE ?? './google-services.json',
    adaptiveIcon: { foregroundImage: './assets/adaptive.png', backgroundColor: '#5F45D8' },
    // The audio player keeps the phone awake while it streams.
    permissions: ['android.permission.WAKE_LOCK'],
    blockedPermissions: [
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: [
          { scheme: 'https', host: siteHost, path: '/app/confirm' },
          { scheme: 'https', host: siteHost, path: '/app/reset-password' },
        ],
      },
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/icon.png' },
  plugins: [
    ['expo-router', { root: 'src/routes', sitemap: false }],
    'expo-sqlite',
    [
      'expo-font',
      {
        android: {
          fonts: [
            {
              fontFamily: 'Inter',
              fontDefinitions: [{ path: './assets/Inter_400Regular.ttf', weight: 400 }],
            },
          ],
        },
      },
    ],
    ['expo-notifications', { icon: './assets/notification.png', color: '#7257E8' }],
    ['expo-audio', { recordAudioAndroid: false, microphonePermission: false, enableBackgroundPlayback: true }],
    ['expo-video', { supportsBackgroundPlayback: true, supportsPictureInPicture: false }],
    [
      'expo-splash-screen',
      {
        image: './assets/splash.png',
        imageWidth: 160,
        backgroundColor: '#FBFAF7',
        dark: { image: './assets/splash.png', backgroundColor: '#121019' },
      },
    ],
    '@react-native-firebase/app',
    '@react-native-firebase/messaging',
    '@react-native-firebase/crashlytics',
    ['expo-build-properties', { android: { usesCleartextTraffic: false } }],
    './plugins/withAndroidProject',
  ],
  experiments: { typedRoutes: false },
});
