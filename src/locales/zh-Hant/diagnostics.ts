/*
 * Traditional Chinese text for the diagnostics report: its field labels, connection states and
 * actions.
 */
import type english from '../en/diagnostics';
import type { Translation } from '../translation';

/**
 * `privacyNotice` promises that the report has no passwords, session tokens or API keys, so a new
 * field must keep to that.
 */
export default {
  title: '診斷資訊',
  open: '查看診斷資訊',
  app: 'App 版本',
  environment: '環境',
  apiHost: 'API 主機',
  scheme: 'App Scheme',
  platform: '平台',
  network: '網路',
  account: '帳號 ID',
  sessionExpiry: '工作階段到期時間',
  downloads: '已下載的單集',
  cachedQueries: '已快取的 API 查詢',
  online: '已連線',
  offline: '離線',
  unknown: '不明',
  signedOut: '未登入',
  notAvailable: '無法取得',
  privacyNotice: '這份報告不會包含密碼、工作階段權杖或 API 金鑰。',
  copy: '複製診斷資訊',
  reportTitle: 'Sonivex 診斷資訊',
  copiedTitle: '已複製診斷資訊',
  refreshCache: '重新整理 API 快取',
  cacheRefreshedTitle: '已重新整理 API 快取',
  variants: {
    production: '正式版',
    beta: 'Beta',
  },
} satisfies Translation<typeof english>;
