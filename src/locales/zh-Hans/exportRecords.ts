/*
 * Simplified Chinese texts for the record of past exports and for the notice before an episode is
 * sent again. Notion and Reader gain another page or document, while for Obsidian the updated note
 * waits for the next sync.
 */
import type english from '../en/exportRecords';
import type { Translation } from '../translation';

/**
 * The descriptions put a full stop after `{{record}}`, so its value should not end with one.
 */
export default {
  sendAgain: '再次发送',
  sent: '已发送到 {{target}} · {{date}} · {{trigger}}',
  queued: '等待同步到 {{target}} · {{date}} · {{trigger}}',
  open: '打开',
  openLabel: '在 {{target}} 中打开',
  alreadyQueued: {
    obsidian: {
      description: '{{record}}。再次发送会更新等待同步到 Obsidian 仓库的笔记。',
      title: '已在等待同步到 Obsidian',
    },
  },
  alreadySent: {
    notion: {
      description: '{{record}}。再次发送会在同一数据库中新建一个页面。',
      title: '已发送到 Notion',
    },
    obsidian: {
      description: '{{record}}。再次发送后，更新的笔记会等待同步到你的 Obsidian 仓库。',
      title: '已发送到 Obsidian',
    },
    reader: {
      description: '{{record}}。再次发送会在 Reader 中新建一篇文档。',
      title: '已发送到 Reader',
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
    auto: '自动',
    manual: '手动',
  },
} satisfies Translation<typeof english>;
