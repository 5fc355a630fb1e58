/*
 * Japanese text describing exports already sent or still waiting, with warnings about what sending
 * again would do. The short labels in targets and triggers are worded to fit inside the sent and
 * queued sentences.
 */
import type english from '../en/exportRecords';
import type { Translation } from '../translation';

/**
 * A trigger label must read naturally before 送信: target Notion with trigger 自動 starts Notionに自動送信.
 * The descriptions add 。 after {{record}}, so that value should come without its own full stop.
 * Sending again has different effects, so these texts aren't interchangeable: Notion and Reader
 * gain a second copy, while an Obsidian note is updated.
 */
export default {
  sendAgain: 'もう一度送信',
  sent: '{{target}}に{{trigger}}送信 · {{date}}',
  queued: '{{target}}同期待ち · {{date}} · {{trigger}}',
  open: '開く',
  openLabel: '{{target}}で開く',
  alreadyQueued: {
    obsidian: {
      description: '{{record}}。もう一度送信すると、Obsidianの保管庫への同期を待っているノートが更新されます。',
      title: 'すでにObsidianへの同期待ちです',
    },
  },
  alreadySent: {
    notion: {
      description: '{{record}}。もう一度送信すると、同じデータベースに別のページが作成されます。',
      title: 'Notionに送信済みです',
    },
    obsidian: {
      description: '{{record}}。もう一度送信すると、更新したノートがObsidianの保管庫への同期待ちになります。',
      title: 'Obsidianに送信済みです',
    },
    reader: {
      description: '{{record}}。もう一度送信すると、Readerに別のドキュメントが作成されます。',
      title: 'Readerに送信済みです',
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
