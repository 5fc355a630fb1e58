/*
 * Traditional Chinese text for scheduling an export to follow AI processing.
 */
import type english from '../en/processExport';
import type { Translation } from '../translation';

/**
 * {{title}} stands inside 「」, so the inserted title needs no quotation marks. The `reused` texts
 * cover an export that was already scheduled, the `scheduled` ones a new one.
 */
export default {
  description: 'AI 處理完成後，自動匯出「{{title}}」。排定之後，你就可以離開這個畫面。',
  destination: '匯出到',
  failedTitle: '無法排定匯出',
  originalLanguage: '以原文匯出，包含摘要、大綱、關鍵字和精華。',
  processAction: '處理並匯出',
  whenReadyAction: '完成後匯出',
  scheduledTitle: '已排定自動匯出',
  scheduledDescription: '你可以離開這個畫面，匯出會在背景繼續。',
  reusedTitle: '已經排定過自動匯出',
  reusedDescription: '可以查看任務的選項和狀態。',
  viewTasks: '查看任務',
  destinations: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
  },
  errors: {
    unavailable: '無法開啟這一集，AI 處理沒有開始。',
    unknown: '發生錯誤，請稍後再試。',
  },
  notReady: {
    notion: '請先連接 Notion 並選擇資料庫，再排定匯出。',
    obsidian: '請先到「連接服務」連接 Sonivex 的 Obsidian 外掛，再排定匯出。',
    reader: '請先連接 Readwise，再排定匯出。',
  },
} satisfies Translation<typeof english>;
