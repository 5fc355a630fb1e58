/*
 * Traditional Chinese text for the main menu, the app download panel and the switch to the classic
 * site.
 */
import type english from '../en/navigationPanel';
import type { Translation } from '../translation';

/**
 * The scan instructions name where each code leads: the App Store, Google Play or an APK download.
 * Keep each one in step with its button label.
 */
export default {
  label: '主選單',
  quickActions: '快速動作',
  getApp: '下載 Sonivex App',
  getAppDescription: '把你的 Podcast 帶在身邊，隨時隨地都能聽。',
  iphone: 'iPhone',
  android: 'Android',
  iphoneTitle: 'iPhone 版 Sonivex',
  androidTitle: 'Android 版 Sonivex',
  iphoneDescription: '用 iPhone 相機掃描，即可開啟 App Store。',
  openAppStore: '開啟 App Store',
  androidChannelLabel: 'Android 版下載來源',
  googlePlay: 'Google Play',
  apk: 'APK',
  androidGooglePlayDescription: '用 Android 手機掃描，即可開啟 Google Play。',
  openGooglePlay: '開啟 Google Play',
  androidApkDescription: '用 Android 手機掃描，即可下載 APK。',
  downloadApk: '下載 APK',
  classicWebTitle: '舊版網頁',
  classicWebDescription: '切換回先前的版本',
  whatsNew: '新功能',
} satisfies Translation<typeof english>;
