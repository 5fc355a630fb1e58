import type english from '../en/you';
import type { Translation } from '../translation';

export default {
  settings: '設定',
  hiddenEpisodes: '削除したエピソード',
  hiddenEpisodesDescription: 'ライブラリから削除したエピソードの確認と復元',
  exportTasksDescription: 'AI処理後に始まる自動エクスポート',
  help: 'ヘルプ',
  helpDescription: 'よくある質問、サポート、コミュニティ',
  whatsNew: '更新情報',
  whatsNewDescription: 'Sonivexの最新情報をご覧ください。',
  signOut: 'ログアウト',
  accountFallback: 'Sonivexアカウント',
  account: 'アカウント',
  accountDescription: 'プロフィール、パスワードなど',
  connections: '連携',
  connectionsDescription: 'Notion、Readwise、Obsidian、Logseq、AIアプリ',
  faq: 'よくある質問',
  supportEmail: '{{email}}にメール',
  discord: 'Discordコミュニティに参加',
  downloads: 'ダウンロード',
} satisfies Translation<typeof english>;
