import type english from '../en/quoteShare';
import type { Translation } from '../translation';

export default {
  title: '分享亮点',
  edit: '编辑文字',
  editTitle: '编辑亮点',
  sendToReadwise: '发送到 Readwise',
  readwiseSentTitle: '已发送到 Readwise',
  readwiseSentDescription: '这条亮点已存入你的 Readwise。',
  readwiseNotConnected: '发送亮点前，请先连接 Readwise。',
  readwiseFailed: 'Readwise 未能接收这条亮点，请稍后再试。',
  readwiseFailedTitle: '无法发送到 Readwise',
} satisfies Translation<typeof english>;
