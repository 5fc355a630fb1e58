/*
 * Traditional Chinese text for the user's own page, with its links to settings, help, account and
 * connected services.
 */
import type english from '../en/you';
import type { Translation } from '../translation';

/**
 * `account` and `accountFallback` are separate strings: the first is the plain word, the second
 * puts the brand name before it.
 */
export default {
  settings: '設定',
  hiddenEpisodes: '已移除的單集',
  hiddenEpisodesDescription: '查看或復原從資料庫移除的單集。',
  exportTasksDescription: 'AI 處理完成後的自動匯出。',
  help: '說明',
  helpDescription: '尋找解答、聯絡客服、加入社群。',
  whatsNew: '新功能',
  whatsNewDescription: '看看 Sonivex 最近更新了什麼。',
  signOut: '登出',
  accountFallback: 'Sonivex 帳號',
  account: '帳號',
  accountDescription: '個人資料、密碼與帳號管理。',
  connections: '連接服務',
  connectionsDescription: 'Notion、Readwise、Obsidian、Logseq 和 AI App。',
  faq: '常見問題',
  supportEmail: '寄信到 {{email}}',
  discord: '加入 Discord 社群',
  downloads: '下載項目',
} satisfies Translation<typeof english>;
