/*
 * Korean texts for the main menu and its offer to get the app. The iPhone has one source, the App
 * Store, while Android has two, Google Play and an APK, so Android needs a scan description and a
 * button text for each of them.
 */
import type english from '../en/navigationPanel';
import type { Translation } from '../translation';

export default {
  label: '주 메뉴',
  quickActions: '빠른 작업',
  getApp: 'Sonivex 앱 받기',
  getAppDescription: '앱에서도 내 보관함을 그대로 이용하고 어디서나 들어 보세요.',
  iphone: 'iPhone',
  android: 'Android',
  iphoneTitle: 'iPhone용 Sonivex',
  androidTitle: 'Android용 Sonivex',
  iphoneDescription: 'iPhone 카메라로 스캔하면 App Store가 열립니다.',
  openAppStore: 'App Store 열기',
  androidChannelLabel: 'Android 다운로드 경로',
  googlePlay: 'Google Play',
  apk: 'APK',
  androidGooglePlayDescription: 'Android 휴대전화로 스캔하면 Google Play가 열립니다.',
  openGooglePlay: 'Google Play 열기',
  androidApkDescription: 'Android 휴대전화로 스캔하면 APK를 다운로드합니다.',
  downloadApk: 'APK 다운로드',
  classicWebTitle: '이전 웹 버전',
  classicWebDescription: '이전 버전으로 전환',
  whatsNew: '새 소식',
} satisfies Translation<typeof english>;
