/*
 * Japanese text for the personal page: account, settings, connections, help and logging out.
 */
import type english from '../en/you';
import type { Translation } from '../translation';

/**
 * hiddenEpisodes is worded as deleted episodes, yet its description says they can be returned to
 * the library, so don't make it sound permanent. supportEmail puts the address before に連絡.
 */
export default {
  settings: '設定',
  hiddenEpisodes: '削除したエピソード',
  hiddenEpisodesDescription: 'ここからライブラリに戻せます。',
  exportTasksDescription: 'AI処理後に始まる自動エクスポート',
  help: 'ヘルプ',
  helpDescription: 'よくある質問、お問い合わせなど',
  whatsNew: '更新情報',
  whatsNewDescription: '最近のSonivexの変更点',
  signOut: 'ログアウト',
  accountFallback: 'Sonivexアカウント',
  account: 'アカウント',
  accountDescription: 'プロフィール、パスワードなど',
  connections: '連携',
  connectionsDescription: 'Notion、Readwise、Obsidian、Logseq、AIアプリ',
  faq: 'よくある質問',
  supportEmail: '{{email}}に連絡',
  discord: 'Discordコミュニティに参加',
  downloads: 'ダウンロード',
} satisfies Translation<typeof english>;
