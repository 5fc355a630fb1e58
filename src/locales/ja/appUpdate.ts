/*
 * Japanese wording for checking for, announcing and downloading an app update, checked at compile
 * time against the shape of the English object.
 */
import type english from '../en/appUpdate';
import type { Translation } from '../translation';

/**
 * versionLabel takes two values: version 2.1 with build 45 reads バージョン 2.1（45）, with full-width
 * brackets.
 */
export default {
  channel: 'アップデートチャンネル',
  channelPreview: 'プレビュー版',
  channelStable: '安定版',
  check: 'アップデートを確認',
  upToDate: '最新バージョンです。',
  checkFailed: 'アップデートを確認できませんでした。しばらくしてからもう一度お試しください。',
  title: '新しいバージョンがあります',
  versionLabel: 'バージョン {{version}}（{{build}}）',
  whatsNew: '更新内容',
  installHint: 'ブラウザでダウンロードが始まります。ダウンロードしたファイルを開いてインストールしてください。',
  download: 'アップデートをダウンロード',
  later: 'あとで知らせる',
} satisfies Translation<typeof english>;
