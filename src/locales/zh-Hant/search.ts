/*
 * Traditional Chinese text for search, recent terms, directory results and adding one's own
 * content.
 */
import type english from '../en/search';
import type { Translation } from '../translation';

/**
 * In `updatedAt` the date comes first, with no space after it: 昨天 gives 昨天更新. The placeholder may
 * move within a sentence, but its name must stay.
 */
export default {
  updatedAt: '{{date}}更新',
  addContentTitle: '或加入你自己的內容',
  clearRecent: '清除',
  description: '在 Sonivex 和 Podcast 目錄中搜尋。',
  directoryAddFailed: '無法加入這個 Podcast，請再試一次',
  directoryAddHint: '將這個 Podcast 加入 Sonivex',
  directoryTitle: '來自 Podcast 目錄',
  episodes: '單集',
  importAction: '匯入連結',
  importActionHint: 'Podcast、單集、YouTube 或 RSS',
  importDetected: '這看起來是 Podcast 或單集的連結。',
  importLink: '查看並匯入',
  inSonivexTitle: 'Sonivex 上的結果',
  keepTyping: '輸入時會自動顯示結果。',
  placeholder: '搜尋 Podcast 和單集',
  podcasts: 'Podcast',
  recentTitle: '最近的搜尋',
  removeRecent: '移除「{{term}}」',
  title: '搜尋',
  uploadAction: '上傳音訊',
  uploadActionHint: '匯入手機裡的錄音或音訊檔',
} satisfies Translation<typeof english>;
