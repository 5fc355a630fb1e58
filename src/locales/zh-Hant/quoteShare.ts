import type english from '../en/quoteShare';
import type { Translation } from '../translation';

export default {
  title: '分享精華',
  edit: '編輯文字',
  editTitle: '編輯精華',
  sendToReadwise: '傳送到 Readwise',
  readwiseSentTitle: '已傳送到 Readwise',
  readwiseSentDescription: '這則精華已存入你的 Readwise。',
  readwiseNotConnected: '傳送精華前，請先連接 Readwise。',
  readwiseFailed: 'Readwise 無法接收這則精華，請稍後再試。',
  readwiseFailedTitle: '無法傳送到 Readwise',
} satisfies Translation<typeof english>;
