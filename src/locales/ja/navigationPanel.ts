/*
 * Japanese text for the main navigation and for getting the mobile app. iPhone has a single route,
 * the App Store, while Android offers Google Play or a direct APK, each with its own scanning hint
 * and button.
 */
import type english from '../en/navigationPanel';
import type { Translation } from '../translation';

/**
 * Each scanning hint says which phone to use and what happens next, so it has to match the button
 * of the same route: Google Play opens a store page, whereas the APK route downloads a file.
 */
export default {
  label: 'メインナビゲーション',
  quickActions: 'クイック操作',
  getApp: 'Sonivexアプリを入手',
  getAppDescription: 'ライブラリを持ち歩いて、どこでも聴けます。',
  iphone: 'iPhone',
  android: 'Android',
  iphoneTitle: 'iPhone版Sonivex',
  androidTitle: 'Android版Sonivex',
  iphoneDescription: 'iPhoneのカメラで読み取ると、App Storeが開きます。',
  openAppStore: 'App Storeを開く',
  androidChannelLabel: 'Android版のダウンロード元',
  googlePlay: 'Google Play',
  apk: 'APK',
  androidGooglePlayDescription: 'Androidスマートフォンで読み取ると、Google Playが開きます。',
  openGooglePlay: 'Google Playを開く',
  androidApkDescription: 'Androidスマートフォンで読み取ると、APKをダウンロードできます。',
  downloadApk: 'APKをダウンロード',
  classicWebTitle: '旧Web版',
  classicWebDescription: '以前のバージョンに戻します',
  whatsNew: '更新情報',
} satisfies Translation<typeof english>;
