/*
 * Korean texts for the record of past exports and for the notice shown before an episode is sent
 * again. The effect of a second send depends on the target: Notion and Reader gain another page or
 * document, while Obsidian receives the new content at its next sync.
 */
import type english from '../en/exportRecords';
import type { Translation } from '../translation';

/**
 * A full stop follows `{{record}}` in the descriptions, so the value passed in should not end with
 * one.
 */
export default {
  sendAgain: '다시 보내기',
  sent: '{{target}}에 보냄 · {{date}} · {{trigger}}',
  queued: '{{target}} 동기화 대기 중 · {{date}} · {{trigger}}',
  open: '열기',
  openLabel: '{{target}}에서 열기',
  alreadyQueued: {
    obsidian: {
      description: '{{record}}. 다시 보내면 Obsidian 보관함과 동기화를 기다리던 노트가 새 내용으로 바뀝니다.',
      title: '이미 Obsidian 동기화 대기 중입니다',
    },
  },
  alreadySent: {
    notion: {
      description: '{{record}}. 다시 보내면 같은 데이터베이스에 페이지가 하나 더 만들어집니다.',
      title: '이미 Notion으로 보냈습니다',
    },
    obsidian: {
      description: '{{record}}. 다시 보내면 다음 동기화 때 Obsidian 보관함에 새 내용이 저장됩니다.',
      title: '이미 Obsidian으로 보냈습니다',
    },
    reader: {
      description: '{{record}}. 다시 보내면 Reader에 문서가 하나 더 만들어집니다.',
      title: '이미 Reader로 보냈습니다',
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
    auto: '자동',
    manual: '수동',
  },
} satisfies Translation<typeof english>;
