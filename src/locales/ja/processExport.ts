/*
 * Japanese text for booking an export that runs by itself once AI processing is done. It tells a
 * new booking from one that already existed, and assures the user that leaving the screen is fine.
 */
import type english from '../en/processExport';
import type { Translation } from '../translation';

/**
 * processAction processes and then exports, while whenReadyAction exports on completion, so the
 * two labels must stay distinct. destinations and notReady share the keys notion, obsidian and
 * reader; each gets its own requirement, and the reader one asks for Readwise to be connected.
 */
export default {
  description: 'AI処理が終わると、「{{title}}」を自動でエクスポートします。予約したら、この画面を離れても大丈夫です。',
  destination: '送信先',
  failedTitle: 'エクスポートを予約できませんでした',
  originalLanguage: '要約、アウトライン、キーワード、ハイライトを含めて、元の言語でエクスポートします。',
  processAction: '処理してエクスポート',
  whenReadyAction: '完了後にエクスポート',
  scheduledTitle: '自動エクスポートを予約しました',
  scheduledDescription: 'この画面を離れても大丈夫です。エクスポートはバックグラウンドで進みます。',
  reusedTitle: '自動エクスポートはすでに予約されています',
  reusedDescription: 'オプションと状態はタスクで確認できます。',
  viewTasks: 'タスクを見る',
  destinations: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
  },
  errors: {
    unavailable: 'このエピソードは利用できません。処理は開始されていません。',
    unknown: 'しばらくしてからもう一度お試しください。',
  },
  notReady: {
    notion: '予約するには、先にNotionと連携してデータベースを選んでください。',
    obsidian: '予約するには、先に「連携」でSonivex Obsidianプラグインと連携してください。',
    reader: '予約するには、先にReadwiseと連携してください。',
  },
} satisfies Translation<typeof english>;
