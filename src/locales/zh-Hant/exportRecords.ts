/*
 * Traditional Chinese text for past and waiting exports, and for the question of sending one
 * again.
 */
import type english from '../en/exportRecords';
import type { Translation } from '../translation';

/**
 * The descriptions put their own 。 after {{record}}, so the inserted text should not end with one.
 * With target Notion, date 5月1日 and trigger 手動, `sent` reads 已傳送到 Notion · 5月1日 · 手動.
 */
export default {
  sendAgain: '再次傳送',
  sent: '已傳送到 {{target}} · {{date}} · {{trigger}}',
  queued: '等待同步到 {{target}} · {{date}} · {{trigger}}',
  open: '開啟',
  openLabel: '在 {{target}} 開啟',
  alreadyQueued: {
    obsidian: {
      description: '{{record}}。再次傳送會更新正在等待同步到 Obsidian 儲存庫的筆記。',
      title: '已在等待同步到 Obsidian',
    },
  },
  alreadySent: {
    notion: {
      description: '{{record}}。再次傳送會在同一個 Notion 資料庫新增一個頁面。',
      title: '已傳送到 Notion',
    },
    obsidian: {
      description: '{{record}}。再次傳送時，更新後的筆記會等待同步到你的 Obsidian 儲存庫。',
      title: '已傳送到 Obsidian',
    },
    reader: {
      description: '{{record}}。再次傳送會在 Reader 新增一份文件。',
      title: '已傳送到 Reader',
    },
  },
  targets: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
    readwise: 'Readwise',
  },
  triggers: {
    api: 'API',
    auto: '自動',
    manual: '手動',
  },
} satisfies Translation<typeof english>;
