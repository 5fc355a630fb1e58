import type english from '../en/quoteShare';
import type { Translation } from '../translation';

export default {
  title: 'ハイライトを共有',
  edit: 'テキストを編集',
  editTitle: 'ハイライトを編集',
  sendToReadwise: 'Readwiseに送信',
  readwiseSentTitle: 'Readwiseに送信しました',
  readwiseSentDescription: 'このハイライトはReadwiseのライブラリに入りました。',
  readwiseNotConnected: 'ハイライトを送信するには、先にReadwiseと連携してください。',
  readwiseFailed: 'Readwiseがこのハイライトを受け取れませんでした。しばらくしてからもう一度お試しください。',
  readwiseFailedTitle: 'Readwiseに送信できませんでした',
} satisfies Translation<typeof english>;
