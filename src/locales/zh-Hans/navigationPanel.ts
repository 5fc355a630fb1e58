/*
 * Simplified Chinese text for the main navigation and its panel for getting the mobile app.
 */
import type english from '../en/navigationPanel';
import type { Translation } from '../translation';

/**
 * Android has two download channels, Google Play and APK, each with its own scan instruction and
 * button label, while iPhone has only the App Store.
 */
export default {
  label: '主导航',
  quickActions: '快捷操作',
  getApp: '下载 Sonivex App',
  getAppDescription: '带上你的资料库，随时随地收听',
  iphone: 'iPhone',
  android: 'Android',
  iphoneTitle: 'iPhone 版 Sonivex',
  androidTitle: 'Android 版 Sonivex',
  iphoneDescription: '用 iPhone 相机扫码，打开 App Store',
  openAppStore: '打开 App Store',
  androidChannelLabel: 'Android 版下载渠道',
  googlePlay: 'Google Play',
  apk: 'APK',
  androidGooglePlayDescription: '用 Android 手机扫码，打开 Google Play',
  openGooglePlay: '打开 Google Play',
  androidApkDescription: '用 Android 手机扫码，下载 APK',
  downloadApk: '下载 APK',
  classicWebTitle: '旧版网页',
  classicWebDescription: '切换回之前的版本',
  whatsNew: '新功能',
} satisfies Translation<typeof english>;
