/*
 * Japanese labels for a diagnostics report the user can copy, covering the app, device, session
 * and caches, with an action to refresh the API cache.
 */
import type english from '../en/diagnostics';
import type { Translation } from '../translation';

/**
 * privacyNotice tells the user that passwords, session tokens and API keys are never in the
 * report, so a new report field must not break that promise. unknown (不明) and notAvailable (情報なし)
 * are distinct values, not synonyms to merge.
 */
export default {
  title: '診断情報',
  open: '診断情報を開く',
  app: 'アプリのバージョン',
  environment: '環境',
  apiHost: 'APIホスト',
  scheme: 'アプリスキーム',
  platform: 'プラットフォーム',
  network: 'ネットワーク',
  account: 'アカウントID',
  sessionExpiry: 'セッションの有効期限',
  downloads: 'ダウンロード済みエピソード',
  cachedQueries: 'キャッシュ済みAPIクエリ',
  online: 'オンライン',
  offline: 'オフライン',
  unknown: '不明',
  signedOut: '未ログイン',
  notAvailable: '情報なし',
  privacyNotice: 'このレポートに、パスワード、セッショントークン、APIキーが含まれることはありません。',
  copy: '診断情報をコピー',
  reportTitle: 'Sonivexの診断情報',
  copiedTitle: '診断情報をコピーしました',
  refreshCache: 'APIキャッシュを更新',
  cacheRefreshedTitle: 'APIキャッシュを更新しました',
  variants: {
    production: '製品版',
    beta: 'Beta',
  },
} satisfies Translation<typeof english>;
