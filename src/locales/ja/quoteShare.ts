/*
 * Japanese text for editing a highlight, sharing it and sending it to Readwise.
 */
import type english from '../en/quoteShare';
import type { Translation } from '../translation';

/**
 * readwiseNotConnected asks the user to connect first, whereas readwiseFailed puts the error on
 * the service's side and suggests trying later.
 */
export default {
  title: 'ハイライトを共有',
  edit: 'テキストを編集',
  editTitle: 'ハイライトを編集',
  sendToReadwise: 'Readwiseに送信',
  readwiseSentTitle: 'Readwiseに送信しました',
  readwiseSentDescription: 'ハイライトをReadwiseのライブラリに追加しました。',
  readwiseNotConnected: 'ハイライトを送信するには、先にReadwiseと連携してください。',
  readwiseFailed: 'Readwise側でエラーが発生しました。しばらくしてからもう一度お試しください。',
  readwiseFailedTitle: 'Readwiseに送信できませんでした',
} satisfies Translation<typeof english>;
