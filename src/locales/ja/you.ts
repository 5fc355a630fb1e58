import type english from '../en/you';
import type { Translation } from '../translation';

export default {
  settings: '設定',
  hiddenEpisodes: '削除したエピソード',
  hiddenEpisodesDescription: 'ライブラリで非表示にしたエピソードを確認、または元に戻せます。',
  exportTasksDescription: 'AI処理とあわせて予約した自動エクスポート',
  help: 'ヘルプ',
  helpDescription: '答えを探す、サポートに連絡する、コミュニティに参加する。',
  whatsNew: '新着情報',
  whatsNewDescription: 'Sonivexの最新情報をご覧ください。',
  signOut: 'ログアウト',
  accountFallback: 'Sonivexアカウント',
  account: 'アカウント',
  accountDescription: 'プロフィール、パスワード、アカウントの管理。',
  connections: '連携',
  connectionsDescription: 'Notion、Readwise、Obsidian、Logseq、AIアプリ。',
  faq: 'よくある質問',
  supportEmail: '{{email}}にメール',
  discord: 'Discordコミュニティに参加',
  downloads: 'ダウンロード',
} satisfies Translation<typeof english>;
