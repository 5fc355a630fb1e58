/*
 * Japanese search screen text. Results fall under two headings, content already in the app and
 * podcasts from the web, and the directory strings cover adding one of the latter. Other entries
 * handle recent searches, importing a link and uploading audio.
 */
import type english from '../en/search';
import type { Translation } from '../translation';

/**
 * importDetected is worded as a guess (のようです), so importLink offers to check before importing.
 * removeRecent quotes the search term it would delete.
 */
export default {
  updatedAt: '{{date}}更新',
  addContentTitle: '自分のコンテンツを追加',
  clearRecent: 'クリア',
  description: 'ポッドキャストやエピソードを探せます。',
  directoryAddFailed: 'このポッドキャストを追加できませんでした。もう一度お試しください。',
  directoryAddHint: 'このポッドキャストをSonivexに追加します',
  directoryTitle: 'Web上のポッドキャスト',
  episodes: 'エピソード',
  importAction: 'リンクをインポート',
  importActionHint: 'ポッドキャスト、エピソード、YouTube、RSSのリンクを貼り付け',
  importDetected: 'ポッドキャストまたはエピソードのリンクのようです。',
  importLink: '確認してインポート',
  inSonivexTitle: 'Sonivex内',
  keepTyping: '入力に合わせて検索結果が表示されます。',
  placeholder: 'ポッドキャストやエピソードを検索',
  podcasts: 'ポッドキャスト',
  recentTitle: '最近の検索',
  removeRecent: '「{{term}}」を履歴から削除',
  title: '検索',
  uploadAction: '音声をアップロード',
  uploadActionHint: '録音や音声ファイルを取り込み',
} satisfies Translation<typeof english>;
