/*
 * Simplified Chinese text for sharing and editing a quote and sending it to Readwise.
 */
import type english from '../en/quoteShare';
import type { Translation } from '../translation';

/**
 * `readwiseNotConnected` asks for a connection first; `readwiseFailed` suggests trying later.
 */
export default {
  title: '分享金句',
  edit: '编辑文字',
  editTitle: '编辑金句',
  sendToReadwise: '发送到 Readwise',
  readwiseSentTitle: '已发送到 Readwise',
  readwiseSentDescription: '这条金句已存入你的 Readwise',
  readwiseNotConnected: '发送金句前，请先连接 Readwise',
  readwiseFailed: 'Readwise 出错了，请稍后再试',
  readwiseFailedTitle: '无法发送到 Readwise',
} satisfies Translation<typeof english>;
