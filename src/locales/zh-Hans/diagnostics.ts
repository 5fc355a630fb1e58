/*
 * Simplified Chinese labels for a diagnostics report that can be copied, and for refreshing the
 * API cache. The notice states that passwords, session tokens and API keys are left out, so it has
 * to stay true when the report gains a field.
 */
import type english from '../en/diagnostics';
import type { Translation } from '../translation';

export default {
  title: '诊断信息',
  open: '查看诊断信息',
  app: '应用版本',
  environment: '环境',
  apiHost: 'API 主机',
  scheme: '应用 Scheme',
  platform: '平台',
  network: '网络',
  account: '账号 ID',
  sessionExpiry: '会话到期时间',
  downloads: '已下载单集',
  cachedQueries: '已缓存的 API 查询',
  online: '在线',
  offline: '离线',
  unknown: '未知',
  signedOut: '未登录',
  notAvailable: '暂无',
  privacyNotice: '这份报告不会包含密码、会话令牌或 API 密钥',
  copy: '复制诊断信息',
  reportTitle: 'Sonivex 诊断信息',
  copiedTitle: '已复制诊断信息',
  refreshCache: '刷新 API 缓存',
  cacheRefreshedTitle: '已刷新 API 缓存',
  variants: {
    production: '正式版',
    beta: 'Beta',
  },
} satisfies Translation<typeof english>;
