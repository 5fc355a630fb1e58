/*
 * Traditional Chinese text for sharing a quote, editing it and sending it to Readwise.
 */
import type english from '../en/quoteShare';
import type { Translation } from '../translation';

/**
 * The connection message is separate because retrying does not help there.
 */
export default {
  title: '分享金句',
  edit: '編輯文字',
  editTitle: '編輯金句',
  sendToReadwise: '傳送到 Readwise',
  readwiseSentTitle: '已傳送到 Readwise',
  readwiseSentDescription: '這則金句已存入你的 Readwise。',
  readwiseNotConnected: '傳送金句前，請先連接 Readwise。',
  readwiseFailed: 'Readwise 沒有收到這則金句，請稍後再試。',
  readwiseFailedTitle: '無法傳送到 Readwise',
} satisfies Translation<typeof english>;
